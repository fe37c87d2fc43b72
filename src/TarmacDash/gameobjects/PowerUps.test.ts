/*
 * Checks which item a box gives to a kart, and when a used box can give again. Each test starts
 * with a new race, fills the level's pools, lays a box, and either touches it directly or drives
 * through it before reading the kart's item. The choice depends on the pools, the kart's place and
 * a random number, so the table of cases sets all three by hand.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { addAiKart } from "../karts/AICar.ts";
import type { PlayerCar } from "../karts/PlayerCar.ts";
import { updateMap } from "../RaceStep.ts";
import { race } from "../race.ts";
import { startRace, touch } from "../raceFixture.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { PowerUpData } from "./PowerUpData.ts";
import { addPowerUpBox, type PowerUpBoxSettings } from "./PowerUps.ts";

let player: PlayerCar;

beforeEach(() => {
  player = startRace([0, 100, 0, 0, 0]);
  // Five rivals and the player make six karts, so place 6 in the cases below is the last one.
  for (let rival = 0; rival < 5; rival++) addAiKart(RoadSegmentManager.getSegment(40), 100, 2);
});

// Without this, a fixed random number would leak into the tests that follow.
afterEach(() => PlatformService.replaceRandom(Math.random));

function lay(index: number, settings: Partial<PowerUpBoxSettings> = {}): GameObject {
  const segment = RoadSegmentManager.getSegment(index);
  addPowerUpBox(segment, {
    type: "---",
    shootable: "---",
    dropable: "---",
    lane: 2,
    offsetY: 0,
    ...settings,
  });
  // `addPowerUpBox` returns nothing but pushes the box to the end of the list, so the last object
  // is the new one.
  return segment.objects.at(-1) as GameObject;
}

/**
 * With one item of each kind, the random number only decides the kind, and the expected key
 * follows from that.
 */
const BOTH = ["dropable_1", "shootable_3"];
const ALL = ["shield_1", ...BOTH];

// The random numbers lie close to the limits: 1/6 is about 0.167, so 0.16 and 0.17 fall on
// different sides of the leader's one case in six, as 0.19 and 0.2 do for two in ten.
test.each<[string, Partial<PowerUpBoxSettings>, string[], "player" | "rival", number, number, string | null]>(
  [
    ["the last kart always fires", {}, BOTH, "player", 6, 0.99, "shootable_3"],
    ["the leader drops in five of six cases", {}, BOTH, "player", 1, 0.17, "dropable_1"],
    ["and fires in the sixth", {}, BOTH, "player", 1, 0.16, "shootable_3"],
    ["two of ten items of the player are shields", {}, ALL, "player", 6, 0.19, "shield_1"],
    ["the other eight are not", {}, ALL, "player", 6, 0.2, "shootable_3"],
    ["rivals get no shields", {}, ALL, "rival", 6, 0.1, "shootable_3"],
    ["not even from a box for shields", { type: "shield" }, ALL, "rival", 6, 0.1, "shootable_3"],
    ["which gives the player one for sure", { type: "shield" }, BOTH, "player", 6, 0.9, "shield_1"],
    ["without things to drop the leader fires", {}, ["shootable_2"], "player", 1, 0.9, "shootable_2"],
    ["without things to fire the last one drops", {}, ["dropable_0"], "rival", 6, 0.9, "dropable_0"],
    ["a box may be for one kind", { type: "dropable" }, BOTH, "player", 6, 0.1, "dropable_1"],
    ["or for one item", { type: "shootable", shootable: "shootable_1" }, BOTH, "rival", 1, 0, "shootable_1"],
    ["one item on each side", { dropable: "dropable_3" }, BOTH, "player", 1, 0.9, "dropable_3"],
    ["a box of an unknown kind gives nothing", { type: "sweets" }, ALL, "player", 1, 0, null],
    ["nor does a level without items", {}, [], "player", 1, 0, null],
  ],
)("%s", (_rule, settings, pool, who, place, random, key) => {
  PowerUpData.fillPools(pool);
  const kart = who === "player" ? player : race.aiRacers[0];
  if (!kart) throw new Error("Nobody there");
  const box = lay(10, settings);
  kart.place = place;
  // Every draw gets this same number, both the one for the kind and the one for the index in the
  // pool.
  PlatformService.replaceRandom(() => random);
  touch(box, kart);
  expect(kart.heldItem?.key ?? null).toBe(key);
});

test("a player who drives through a box gets a new item, which isn't ready yet", () => {
  PowerUpData.fillPools(["dropable_0"]);
  // The old item differs from the one in the pool, so the test can tell that it was replaced.
  player.heldItem = PowerUpData.items.get("shield_1");
  player.itemReady = true;
  const box = lay(9);
  const layers: number[] = [];
  for (let step = 0; step < 60; step++) {
    player.update();
    updateMap();
    const layer = box.collision?.layer ?? 0;
    // Only changes are recorded, so the list shows the box's own layer, the one without
    // collisions, and its own again.
    if (layers.at(-1) !== layer) layers.push(layer);
  }
  expect([player.heldItem?.key, player.itemReady]).toEqual(["dropable_0", false]);
  // The box was away for a moment, and is back for the next kart.
  expect(layers).toHaveLength(3);
  expect(layers[2]).toBe(layers[0]);
});

test("a box high above the road is back on the next lap", () => {
  PowerUpData.fillPools(["dropable_0"]);
  const box = lay(30, { offsetY: 3000 });
  touch(box, player);
  player.heldItem = null;
  // The box must go out of view and come back, because only then does it forget which karts it has
  // served. Otherwise the second touch would give nothing.
  for (let step = 0; step < 800; step++) updateMap();
  touch(box, player);
  expect(player.heldItem).not.toBeNull();
});

test("a rival with the same item doesn't delay the player's", () => {
  PowerUpData.fillPools(["dropable_0"]);
  const [rival] = race.aiRacers;
  // Each kart gets a box of its own, and both then hold `dropable_0`. Readiness must therefore
  // belong to the kart, not to the item.
  for (const kart of [player, rival]) if (kart) touch(lay(9), kart);
  player.itemReady = true;
  if (rival) touch(lay(10), rival);
  expect([player.itemReady, rival?.itemReady]).toEqual([true, false]);
});
