/*
 * Checks how a switch on the road, such as a ramp, turns its attribute text into actions on karts
 * and named objects. A switch is laid on a segment, then touched directly or reached by driving,
 * and the tests read the jumps, attributes or animations that follow. Spies stand in for the
 * receivers where only the delivery matters.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { addAiKart } from "../karts/AICar.ts";
import type { PlayerCar } from "../karts/PlayerCar.ts";
import { updateMap } from "../RaceStep.ts";
import { race } from "../race.ts";
import { startRace, touch } from "../raceFixture.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { PowerUpData } from "./PowerUpData.ts";
import { addHazard } from "./RoadHazards.ts";
import { addSwitch, type SwitchSettings } from "./Switch3D.ts";

/**
 * No object is called "gameobject", so the action falls back to the kart that touches the ramp.
 * The word also puts the ramp on the layer that rivals can touch.
 */
const JUMP = "gameobject|-1|jump=3300-1";
let player: PlayerCar;

beforeEach(() => {
  player = startRace([0, 100, 0, 0, 0]);
});

const segment = (index: number) => RoadSegmentManager.getSegment(index);

function lay(index: number, settings: Partial<SwitchSettings> = {}): GameObject {
  // The name contains the index because `race.namedObjects` keeps one object for each name.
  addSwitch(segment(index), {
    name: `ramp${index}`,
    assetId: "jumpRamp",
    actorAttributes: JUMP,
    animToSet: "idle",
    lane: 2,
    ...settings,
  });
  return segment(index).objects.at(-1) as GameObject;
}

/** Records which attributes an object receives. */
function listen(object: Entity): string[] {
  const attributes: string[] = [];
  // The spy replaces the handler, so the object doesn't act on what it receives.
  vi.spyOn(object, "onSwitchEvent").mockImplementation((_source, key, value) => {
    attributes.push(`${key}=${value}`);
  });
  return attributes;
}

function drive(steps: number) {
  for (let step = 0; step < steps; step++) {
    player.update();
    updateMap();
  }
}

test("the player jumps from a ramp once a lap", () => {
  lay(10);
  // This ramp is in the left lane, so the player in the middle must pass it without a second jump.
  lay(30, { lane: 1 });
  drive(400);
  expect(player.jumpCount).toBe(1);
  // The ramp forgets the karts it has served when it comes back into view, so the next lap counts
  // again.
  drive(800);
  expect(player.jumpCount).toBe(2);
});

// Neither target exists, so both actions would fall back to the kart. Only the layer, chosen by
// the word "gameobject", keeps the rival from the second ramp.
test.each([
  ["belongs to the world", JUMP, ["jump=3300-1"]],
  ["is for the player only", "nobody|-1|jump=3300-1", []],
])("a ramp that %s (%s) gives rivals %j", (_kind, actorAttributes, expected) => {
  lay(30, { actorAttributes });
  const rival = addAiKart(segment(29), 100, 2);
  const attributes = listen(rival);
  drive(60);
  expect(attributes).toEqual(expected);
});

test("a ramp can act on the kart, on a named object, or on all objects of a name on a segment", () => {
  const rivals = [1, 3].map((lane) => addAiKart(segment(50), 0, lane));
  for (const rival of rivals) rival.name = "Milo";
  const sign = lay(60, { name: "sign" });
  // The order is the player, the sign, the rival in lane 1 and the rival in lane 3, as in the
  // expected lists.
  const heard = [player, sign, ...rivals].map(listen);
  // Segment -1 looks up the name on the whole road, "50" means everyone of that name on segment
  // 50, and "50=3" only those in its lane 3.
  const ramp = lay(40, {
    actorAttributes: "whoever|-1|fly=4700-1,sign|-1|open=yes,Milo|50|wave=1,Milo|50=3|wave=2",
  });
  touch(ramp, player);
  expect(heard).toEqual([["fly=4700-1"], ["open=yes"], ["wave=1"], ["wave=1", "wave=2"]]);
});

test('a touched ramp plays "pressed" until that animation names the next one', () => {
  const ramp = lay(40);
  const current = () => PlatformService.getAnimName(ramp.gameSkeleton?.currentAnimation ?? 0);
  expect(current()).toBe("idle");
  touch(ramp, player);
  expect(current()).toBe("pressed");
  // Only events with the number 6969 start an animation, so this one is ignored although its text
  // is valid.
  ramp.onAnimationEvent({ int: 1, float: 1, text: "idle*-1" });
  expect(current()).toBe("pressed");
  ramp.onAnimationEvent({ int: 6969, float: 6969, text: "idle*-1" });
  expect([current(), ramp.gameSkeleton?.loopCount]).toEqual(["idle", -1]);
});

test("a hazard that is dropped on a ramp disappears", () => {
  const banana = PowerUpData.items.get("dropable_1");
  if (!banana) throw new Error("There are no bananas");
  lay(30);
  // An x of 0 is the middle of the road, where the ramp in lane 2 lies.
  addHazard(segment(30), player, 0, banana);
  drive(2);
  expect(race.hazards).toEqual([]);
});
