/*
 * Tests waves on small maps built from text attributes. begin loads a map with a manager, an owner
 * that hears of its end, a spawn point and the things that a test adds, then switches the manager
 * on. wait runs steps of the map and returns the first letters of the toys that are present with a
 * wave, so one short string shows who is there and in what order they came. Tests make members
 * leave with fall, move the camera rectangle or send orders, and then wait again.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { VFX } from "../../gamemanager/animation/VFX.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionLayers } from "../../gamemanager/collisions/CollisionLayers.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { type MapCamera, mapCamera } from "../../gamemanager/map/mapCamera.ts";
import { loadTestMap } from "../../gamemanager/map/mapFixture.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { GameMode } from "../levels/GameMode.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import "./linkWaves.ts";
import "../effects/AdditiveObjectManager.ts";
import "../mapobjects/EnemyDamagingObject.ts";
import "../mapobjects/Switch_v2.ts";
import "../spawners/ObjectSpawner.ts";
import { getLastWave, getWaveRecord } from "./countWave.ts";
import { tellWave } from "./tellWave.ts";

/** A toy that tells its wave when it comes and goes, unless it is silent. */
class Toy extends BoxObject {
  constructor(record: EntityMapInfo) {
    super(0, record);
    this.resetHP(10);
    this.showWarningLine = record.has("showWarningLine");
  }
  override onExternalEvent(code: number, source: Entity): void {
    if (!this.mapInfo?.has("isSilent")) tellWave(this, code);
    // The owner belongs to no wave, so it records the end of its manager, while members that still
    // have a wave are left out.
    if (!this.wave && code === ExternalEvent.RELEASED_BY_WAVE) finished.push(source.name);
  }
  fall(): void {
    this.onExternalEvent(ExternalEvent.GONE, this);
    this.setRemove(true);
  }
}

const finished: string[] = [];

beforeAll(() =>
  MapEntityFactory.register({ name: "HELPTEXT", create: (_map, description) => new Toy(description) }),
);
beforeEach(() => {
  finished.length = 0;
  // Several tests move the screen, so each starts with it at the origin. Things at (600,100) and
  // the door at (900,300) lie inside it.
  CameraController.cameraRect.setBounds(0, 0, 1280, 720);
  const camera: Partial<MapCamera> = { scaleToSavedRect() {} };
  mapCamera.current = camera as MapCamera;
});
afterEach(PolygonMap._deallocateStatic);

const thing = (name: string, attributes: string, position = "(600,100,0)") => ({
  type: "GAMEOBJECT",
  name,
  position,
  bounds: "(-20,-20,20,20)",
  attributes,
});
const toy = (name: string, wave: string, order: number, more = "") =>
  thing(`${name}.helpText`, `parentWave=${wave}.wave;order_in_wave=${order};${more}`);
/**
 * The range 1-1 leaves nothing to chance: the pause between two members is one second.
 */
const wave = (number: number, more = "") =>
  thing(
    `${number}.wave`,
    `belongsTo=wave_manager;waveNumber=${number};intervalBetweenTwoObjects=1-1;${more}`,
  );

function begin(manager: string, ...things: ReturnType<typeof thing>[]) {
  const map = loadTestMap(
    thing("wave_manager", `belongsTo=owner.helpText;${manager}`),
    thing("owner.helpText", ""),
    thing("door.spawnPoint", "belongsTo=wave_manager", "(900,300,0)"),
    ...things,
  );
  map.entityByName.get("wave_manager")?.handleSwitchEventFloat(null, "activation", 1);
  // Looks the name up anew each time, so after the next turn of a wave it finds the renewed toy,
  // not the earlier one.
  const find = (name: string) => map.entityByName.get(`${name}.helpText`) as Toy;
  // Toys that have reported their fall no longer have a wave, and the owner has none, so neither
  // is listed.
  const present = () =>
    [...map.entities].filter((entity) => entity instanceof Toy && entity.wave).map(({ name }) => name[0]);
  const wait = (seconds: number) => {
    for (let step = 0; step < seconds * 60; step++) map.update();
    return present().join("");
  };
  return { find, wait, entities: map.entities };
}

test("members come one by one in their order, and the next wave when they are gone", () => {
  // The things are listed out of order, so only order_in_wave and waveNumber can bring b before c
  // and wave 1 before wave 2.
  const level = begin(
    "",
    toy("c", "1", 1),
    toy("b", "1", 0),
    toy("d", "2", 0),
    wave(2),
    wave(1, "delayForNextWave=1;"),
  );
  expect(level.wait(0.5)).toBe("b");
  expect(level.find("b").position).toMatchObject({ x: 900, y: 300 });
  expect(level.wait(1)).toBe("bc");
  expect(level.wait(5)).toBe("bc");
  level.find("b").fall();
  level.find("c").fall();
  expect(level.wait(0.5)).toBe("");
  expect(level.wait(1)).toBe("d");
  level.find("d").fall();
  expect(finished).toEqual([]);
  level.wait(0.5);
  expect(finished).toEqual(["wave_manager"]);
});

test("the next wave doesn't wait for stragglers, but at least one member must be beaten", () => {
  const pair = [toy("a", "1", 0), toy("b", "1", 1)];
  const level = begin(
    "",
    ...pair,
    toy("c", "2", 0),
    toy("d", "3", 0),
    wave(1, "stragglers=2;"),
    wave(2, "stragglers=2;"),
    wave(3),
  );
  // stragglers=2 would allow both members to be left, but the wave still waits for a first one to
  // fall.
  expect(level.wait(5)).toBe("ab");
  level.find("a").fall();
  // One fall is enough to let c come while b is left. In wave 2 nobody has been beaten yet, so d
  // stays away.
  expect(level.wait(5)).toBe("bc");
});

test("a full wave waits until there is room for its next member", () => {
  const members = ["a", "b", "c"].map((name, order) => toy(name, "1", order));
  const level = begin("", ...members, wave(1, "limitSpawnedEnemies=2;"));
  // c would be due after two seconds, but a and b fill both places.
  expect(level.wait(5)).toBe("ab");
  level.find("a").fall();
  expect(level.wait(1.1)).toBe("bc");
});

test("members left over from a wave's last turn take up room in its next one", () => {
  const members = ["a", "b"].map((name, order) => toy(name, "1", order));
  const settings = "limitSpawnedEnemies=2;waitForEnemiesToDie=false;delayForNextWave=1;";
  const level = begin("isLoop=true;", ...members, wave(1, settings));
  expect(level.wait(1.5)).toBe("ab");
  // Kept now, because find will return the renewed toy once the wave has started again.
  const first = level.find("a");
  expect(level.wait(5)).toBe("ab");
  first.fall();
  // The old b is still there and the new a takes the free place, so b stands first in the string.
  expect(level.wait(5)).toBe("ba");
});

test("each mode keeps the highest number of survived waves", () => {
  const { mercenary, saviour } = PlayerProfile.bestWaves;
  GameMode.current = new GameMode(1004);
  const count = "countAsSurvivalWave=true;";
  // The waves have no members and end one after the other within this second. Wave 3 lacks the
  // mark, so 2 are counted.
  begin("", wave(1, count), wave(2, count), wave(3)).wait(1);
  expect([mercenary.value, saviour.value]).toEqual([2, 0]);
  expect(getWaveRecord()).toEqual({ waves: 2, best: 2, isRecord: true });
  // The new map sets the count back to 0 but keeps the best value, and 1 is not above 2.
  begin("", wave(1, count)).wait(1);
  expect(getWaveRecord()).toEqual({ waves: 1, best: 2, isRecord: false });
  expect(getLastWave()).toBe(1);
  begin("isLoop=true;", wave(1, count));
  expect(getLastWave(), "they never end").toBeNull();
  GameMode.current = null;
});

test("an announced member comes in over the edge of the screen, even if the screen has scrolled", () => {
  const line = new Toy(new EntityMapInfo());
  // The wave gets this toy as its warning line, so the test can decide when the line is over.
  vi.spyOn(VFX, "createVFX").mockReturnValueOnce(line as unknown as VFX);
  const edge = thing("edge.spawnPoint", "belongsTo=wave_manager;followCamera=true", "(600,-80,0)");
  const comet = toy("a", "1", 0, "showWarningLine=true;spawnAtPlayerX=true;spawnlocations=edge.spawnPoint;");
  const level = begin("", edge, comet, wave(1));
  expect(level.wait(2)).toBe("");
  CameraController.cameraRect.setBounds(0, -240, 1280, 720);
  level.wait(0.1);
  (level.find("a").wave as Entity).onVFXComplete(line, 0);
  expect(level.wait(0.1)).toBe("a");
  // The point lies 80 above the top of the screen. The top has moved to -240, so the member comes
  // in at -240 - 80 = -320.
  expect(level.find("a").position).toMatchObject({ x: 600, y: -320 });
});

test("a pause delays waves, but loses none", () => {
  const members = ["a", "b"].map((name, order) => toy(name, "1", order));
  const level = begin("isActivatedFormWaveSwitch=true;", ...members, wave(1));
  const order = (...names: string[]) => {
    const manager = PolygonMap.currentMap?.entityByName.get("wave_manager");
    for (const name of names) manager?.handleSwitchEventFloat(null, name, 1);
  };
  expect(level.wait(0.5)).toBe("a");
  // Activation during a round is ignored, so the pause holds and b, due after one second, doesn't
  // come.
  order("pause", "activation");
  expect(level.wait(5)).toBe("a");
  order("resume");
  expect(level.wait(1)).toBe("ab");
  level.find("a").fall();
  level.find("b").fall();
  expect(level.wait(0.5)).toBe("");
  // The round is over and the manager is at rest, so now the activation starts the wave again.
  order("pause", "resume", "activation");
  expect(level.wait(0.5)).toBe("a");
});

test("two members with the same place don't disturb the order of other waves", () => {
  const level = begin(
    "",
    toy("a", "1", 0),
    toy("b", "1", 0),
    toy("d", "2", 1),
    toy("c", "2", 0),
    wave(1),
    wave(2),
  );
  expect(level.wait(1.5)).toBe("ab");
  level.find("a").fall();
  level.find("b").fall();
  // In wave 2, c has to come before d although d is listed first.
  expect(level.wait(0.5)).toBe("c");
});

test("a wave waits for a hazard until that has left the screen", () => {
  const hazard = thing("h.damagingObject", "parentWave=1.wave;order_in_wave=0");
  const level = begin("", hazard, toy("b", "2", 0), wave(1), wave(2));
  expect(level.wait(5)).toBe("");
  // The screen now reaches from y = -600 to 120, so the door at y = 300 lies below it.
  CameraController.cameraRect.setBounds(0, -600, 1280, 720);
  expect(level.wait(2)).toBe("");
  expect(level.wait(2)).toBe("b");
});

test("a member that doesn't report to its wave is removed once the screen has left it behind", () => {
  const level = begin("isLoop=true;", toy("a", "1", 0, "isSilent=true;"), wave(1, "delayForNextWave=1;"));
  const count = () => [...level.entities].filter(({ name }) => name === "a.helpText").length;
  level.wait(5.5);
  // A turn starts each second, at 0, 1, 2, 3, 4 and 5, and none of the silent toys has left.
  expect(count()).toBe(6);
  CameraController.cameraRect.setBounds(0, -900, 1280, 720);
  level.wait(5);
  // New toys still come each second, so one may be on the map at this moment.
  expect(count()).toBeLessThan(2);
});

test("managers work wherever they are on the map", () => {
  const members = ["a", "b"].map((name, order) => toy(name, "1", order));
  const level = begin("", ...members, wave(1), thing("light.additiveObjectManager", ""));
  const whole = ["wave_manager", "light.additiveObjectManager"].map((name) =>
    PolygonMap.currentMap?.entityByName.get(name),
  );
  for (const entity of whole) entity?.position.setXY(-5000, 100);
  expect(level.wait(1.5)).toBe("ab");
  expect(whole.map((entity) => entity && level.entities.has(entity))).toEqual([true, true]);
});

test("a member that the screen never reaches is removed after half a minute", () => {
  CameraController.cameraRect.setBounds(5000, 0, 1280, 720);
  const level = begin("isLoop=true;", toy("a", "1", 0, "isSilent=true;"), wave(1, "delayForNextWave=1;"));
  const count = () => [...level.entities].filter(({ name }) => name === "a.helpText").length;
  level.wait(20);
  expect(count()).toBeGreaterThan(15);
  level.wait(40);
  // Without a limit, about 60 toys would be there after a minute. With 30 seconds for each, about
  // 30 remain.
  expect(count()).toBeLessThan(32);
});

test("a member whose wave comes only once waits for the screen as long as it takes", () => {
  CameraController.cameraRect.setBounds(5000, 0, 1280, 720);
  const level = begin("", toy("a", "1", 0, "isSilent=true;"), wave(1));
  // This is longer than the half minute for which a guest of a repeated wave may wait.
  level.wait(40);
  expect(level.entities.has(level.find("a"))).toBe(true);
});

test("a manager that was stopped takes no more orders", () => {
  const level = begin("", toy("a", "1", 0), wave(1));
  const manager = PolygonMap.currentMap?.entityByName.get("wave_manager");
  level.wait(0.5);
  level.find("a").fall();
  // The first off ends the manager. Without the check in finish, the second would tell the owner
  // again, and the on must not begin a new round.
  for (const isOn of [0, 0, 1]) manager?.handleSwitchEventFloat(null, "activation", isOn);
  expect(level.wait(1)).toBe("");
  expect(finished).toEqual(["wave_manager"]);
});

test("a wave without members ends at once", () => {
  begin("", wave(1)).wait(0.1);
  expect(finished).toEqual(["wave_manager"]);
});

test("objects from a spawner stay on the map when its wave comes again", () => {
  const spawner = thing(
    "s.objectSpawner",
    "objects=m.helpText;count=1;parentWave=1.wave;order_in_wave=0",
    "(600,100,0)",
  );
  const level = begin("isLoop=true;", thing("m.helpText", ""), spawner, wave(1, "delayForNextWave=4;"));
  const count = () => [...level.entities].filter(({ name }) => name === "m.helpText").length;
  const counts = [1, 2, 2, 2].map((seconds) => {
    level.wait(seconds);
    return count();
  });
  // The counts are taken after 1, 3, 5 and 7 seconds. The second turn begins after about four, and
  // its object joins the first one.
  expect(counts).toEqual([0, 1, 1, 2]);
});

test("a wave that comes again brings new members, with everything attached to them", () => {
  const gun = thing("g.helpText", "parent=a.helpText", "(600,130,0)");
  const level = begin("isLoop=true;", toy("a", "1", 0), gun, wave(1));
  level.wait(0.1);
  const first = level.find("a");
  const firstGun = level.find("g");
  // The gun hangs 30 below its toy and keeps that distance when the toy is placed at the door: 300
  // + 30 = 330.
  expect(firstGun.position).toMatchObject({ x: 900, y: 330 });
  first.fall();
  level.wait(1);
  expect(level.find("a")).not.toBe(first);
  expect(level.find("g").parent).toBe(level.find("a"));
  expect(level.find("g").position).toMatchObject({ x: 900, y: 330 });
});

test("if earlier toys are still there, the switch on each new one acts on that toy", () => {
  CollisionLayers.initLayers();
  const lever = thing("s.switch", "parent=a.helpText;actorAttributes=a.helpText,HP,---,5", "(600,130,0)");
  const level = begin("isLoop=true;", toy("a", "1", 0), lever, wave(1, "delayForNextWave=1;"));
  level.wait(2.5);
  PolygonMap.currentMap?.entityByName.get("s.switch")?.handleSwitchEventFloat(null, "activate", 1);
  const toys = [...level.entities].filter((entity) => entity instanceof Toy && entity.wave);
  // Turns start after 0, 1 and 2 seconds, so three toys are there, each with its own lever. The
  // name s.switch leads to the newest lever, so only the last toy goes from 10 to 5.
  expect(toys.map(({ hp, children }) => [hp, children.size])).toEqual([
    [10, 1],
    [10, 1],
    [5, 1],
  ]);
});
