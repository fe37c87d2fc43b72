/*
 * Plays short scenes on a test map and checks where the actors end up, whether they are released
 * and who hears of the end. `load` stores the snippets, builds the map from records and returns
 * helpers that look up entities and step the map. The messages gather in `heard`, which `load`
 * empties, so a test calls `load` before it expects anything. A scene must also be looked up with
 * `scene` before it ends, or the message calls it undefined.
 */
import { afterEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { skeletonHost } from "../../skeletal/SkeletonHost.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type * as world from "../entity/EntityWorld.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { type MapCamera, mapCamera } from "../map/mapCamera.ts";
import { loadTestMap } from "../map/mapFixture.ts";
import { PolygonMap } from "../map/PolygonMap.ts";
import { Cinematic } from "./Cinematic.ts";

const heard: string[] = [];

class Actor extends PlainObject {
  constructor(record: EntityMapInfo) {
    super(0, 0, record);
  }
  override onCinematicEnd({ uniqueId }: world.Cinematic): void {
    heard.push(`${this.name} has heard the end of ${scenes.get(uniqueId)}`);
  }
}

const scenes = new Map<number, string>();
MapEntityFactory.register({ name: "SIMPLEOBJECT", create: (_map, description) => new Actor(description) });

afterEach(() => {
  PolygonMap._deallocateStatic();
  skeletonHost.sounds = null;
});

/**
 * Serves for Location and ROTATION alike. The y of 100 is the height at which `load` places the
 * actors, so a walk changes x alone.
 */
const move = (time: number, x: number) => ({ time, x, y: 100, z: 0, interpolation: "LINEAR" });

/** Loads a map with two actors and a target. `parts` holds the scenes, and what the actors do in them. */
function load(parts: Record<string, { attributes?: string; actors: object }>) {
  heard.length = 0;
  // The cast hides that the other members are missing. Code that reads another member of the
  // camera during a test gets undefined.
  mapCamera.current = { scaleToSavedRect() {} } as Partial<MapCamera> as MapCamera;
  // The snippets must be in the store before the map steps, because a scene reads its file when it
  // is initialized, and a scene without a file has no actors.
  for (const [name, { actors }] of Object.entries(parts)) {
    AssetStore.put(`maps/test/Snippets/${name}.json`, JSON.stringify({ actors }));
  }
  const names = ["SimpleObject.1", "SimpleObject.2", "SimpleObject.target"];
  const map = loadTestMap(
    ...names.map((name) => ({ type: "GAMEOBJECT", name, position: "(0,100,0)" })),
    ...Object.entries(parts).map(([name, { attributes = "" }]) => ({
      type: "cinematicNode",
      name,
      position: "(0,0,0)",
      bounds: "(0,0,100,100)",
      attributes,
    })),
  );
  const find = (name: string) => {
    const found = map.entityByName.get(name);
    if (!found) throw new Error(name);
    return found;
  };
  const scene = (name: string) => {
    const found = find(name);
    if (!(found instanceof Cinematic)) throw new Error(name);
    scenes.set(found.uniqueId, name);
    return found;
  };
  const run = (steps: number) => {
    for (let step = 0; step < steps; step++) map.update();
  };
  return { map, find, scene, run };
}

/**
 * Ten units per frame, so x tells the frame. The first step of a pass lands on frame 0, and step n
 * therefore gives x = 10 * (n - 1).
 */
const walk = { Location: [move(0, 0), move(9, 90)] };

test("a scene plays all its loops, then tells its actors and its target", () => {
  // The snippet also names `nobody`, who isn't on the map. The cast leaves him out, so the scene
  // doesn't wait for him.
  const { find, scene, run } = load({
    walk: { attributes: "loopCount=2;", actors: { "SimpleObject.1": walk, nobody: walk } },
  });
  scene("walk").playWithTarget(find("SimpleObject.target"));
  // Step 10 reaches frame 9, the end of the first pass. One of the two plays remains, so nobody
  // has been told yet.
  run(10);
  expect([find("SimpleObject.1").position.x, heard]).toEqual([90, []]);
  // Steps 11 to 15 play frames 0 to 4 of the second pass, which puts x back to 40.
  run(5);
  expect(find("SimpleObject.1").position.x).toBe(40);
  run(5);
  expect(heard).toEqual([
    "SimpleObject.1 has heard the end of walk",
    "SimpleObject.target has heard the end of walk",
  ]);
  expect(find("SimpleObject.1").underCinematic).toBe(false);
});

test("an actor that another scene needs ends the scene that he is in", () => {
  const { find, scene, run } = load({
    walk: { attributes: "activate=;", actors: { "SimpleObject.1": walk, "SimpleObject.2": walk } },
    turn: { actors: { "SimpleObject.1": { ROTATION: [{ ...move(3, 0), z: 30 }] } } },
  });
  // This only records the name for `heard`. The scene starts by itself, because `activate` is
  // given.
  scene("walk");
  run(5);
  // Taking SimpleObject.1 stops the whole walk after five steps, so SimpleObject.2 stays at frame
  // 4, where x is 40.
  scene("turn").play();
  run(5);
  expect([find("SimpleObject.1").rotation, find("SimpleObject.2").position.x]).toEqual([30, 40]);
  // Only the first two messages count here, because the turn is over at frame 3 and adds a message
  // of its own.
  expect(heard.slice(0, 2)).toEqual([
    "SimpleObject.1 has heard the end of walk",
    "SimpleObject.2 has heard the end of walk",
  ]);
});

test.each<[string, object, (find: (name: string) => { setRemove(remove: boolean): void }) => void]>([
  ["without actors", {}, () => {}],
  ["whose actor has nothing to do", { "SimpleObject.1": {} }, () => {}],
  [
    "whose last actor leaves the map",
    { "SimpleObject.1": walk },
    (find) => find("SimpleObject.1").setRemove(true),
  ],
])("a scene %s still tells its target that it has ended", (_, actors, act) => {
  // With a loop count of 0 the remaining plays count down from -1 and don't meet 0. These scenes
  // end because `endPass` finds no pending actor.
  const { find, scene, run } = load({ scene: { attributes: "loopCount=0;", actors } });
  scene("scene").playWithTarget(find("SimpleObject.target"));
  run(1);
  act(find);
  run(2);
  expect(heard).toContain("SimpleObject.target has heard the end of scene");
});

test("switches play, pause and stop a scene, which then starts from the beginning", () => {
  const { find, scene, run } = load({ walk: { actors: { "SimpleObject.1": walk } } });
  const walker = find("SimpleObject.1");
  const send = (order: string, value: number) => {
    scene("walk").handleSwitchEventFloat(null, order, value);
    run(5);
    return walker.position.x;
  };
  // The reversal leaves x at 40 because a paused direction of 0 stays 0 when it is reversed.
  expect([send("activate", 1), send("pause", 1), send("reverse", 1), send("deactivate", 1)]).toEqual([
    40, 40, 40, 40,
  ]);
  expect(walker.underCinematic).toBe(false);
  expect(send("activate", 1)).toBe(40);
  // From frame 4, four steps back reach frame 0. That is the end of a backward pass, so the fifth
  // step changes nothing.
  expect(send("reverse", 1)).toBe(0);
});

test("the endless sound of a scene stops when its actor leaves the map, even after the scene", () => {
  const playing = new Set<number>();
  skeletonHost.sounds = {
    registerSound() {},
    playSoundIfAudible: (sound) => playing.add(sound).size,
    isPlaying: (sound) => playing.has(sound),
    stopSound: (sound) => playing.delete(sound),
    getSound: () => null,
  };
  // The only key is at frame 0, so the scene is over after its first step, while the count of -1
  // makes the sound endless.
  const hum = { time: 0, action: "play", path: "audio/hum", name: "hum", loopCount: -1 };
  const { find, run } = load({
    hum: { attributes: "activate=;", actors: { "SimpleObject.1": { sound: [hum] } } },
  });
  run(5);
  expect([find("SimpleObject.1").underCinematic, playing.size]).toEqual([false, 1]);
  find("SimpleObject.1").setRemove(true);
  run(1);
  expect(playing.size).toBe(0);
});
