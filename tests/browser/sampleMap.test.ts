/*
 * Opens the sample map in the developers' map view and compares the places of named things before
 * and after a number of steps. `openSample` brings up the view, `follow` points the camera at a
 * thing, and `placesOf` reads positions out of the page as rounded numbers. Both look things up by
 * the names they have in the map.
 */
import { expect, test } from "vitest";
import type * as MapView from "../../src/debug/ViewMap.ts";
import type * as Camera from "../../src/gamemanager/camera/CameraController.ts";
import type * as Globals from "../../src/gamemanager/GameGlobals.ts";
import type * as Maps from "../../src/gamemanager/map/PolygonMap.ts";
import { GamePage } from "./GamePage.ts";
import { passSplash, View, waitForView } from "./views.ts";

async function openSample(): Promise<GamePage> {
  const game = await GamePage.open();
  await passSplash(game);
  await game.run(async (load, view) => {
    const { GameGlobals } = await load<typeof Globals>("src/gamemanager/GameGlobals.ts");
    const { registerMapView } = await load<typeof MapView>("src/debug/ViewMap.ts");
    // Registering comes first, so that the view number already stands for the sample map when the
    // change is requested.
    registerMapView(view, "maps/sample/sample.map");
    GameGlobals.requestViewChange(view);
  }, View.MAP);
  await waitForView(game, View.MAP);
  return game;
}

/** Lets the camera follow an object from now on. */
const follow = (game: GamePage, name: string) =>
  game.run(async (load, target) => {
    const { CameraController } = await load<typeof Camera>("src/gamemanager/camera/CameraController.ts");
    const { PolygonMap } = await load<typeof Maps>("src/gamemanager/map/PolygonMap.ts");
    const entity = PolygonMap.entityByName.get(target);
    // An unknown name is passed over silently, and the camera keeps its old target.
    if (entity) CameraController.setTarget(entity);
  }, name);

/** Returns where the things are, in whole units. */
const placesOf = <Name extends string>(game: GamePage, ...names: Name[]) =>
  game.run(async (load, wanted) => {
    const { PolygonMap } = await load<typeof Maps>("src/gamemanager/map/PolygonMap.ts");
    const places = wanted.map((name) => {
      // A name that isn't on the map gives the place 0, 0 instead of an error. The checks below
      // would still fail then, because each of them expects a thing to have moved.
      const { x = 0, y = 0 } = PolygonMap.entityByName.get(name)?.position ?? {};
      return [name, { x: Math.round(x), y: Math.round(y) }];
    });
    return Object.fromEntries(places) as Record<Name, { x: number; y: number }>;
  }, names);

test("on the sample map, a raft carries its passenger and a switch opens the boom", async () => {
  const game = await openSample();
  await follow(game, "raft");
  const before = await placesOf(game, "raft", "passenger", "upper boom", "lower boom");
  await game.step(200);
  await game.screenshot("sampleMap");
  const after = await placesOf(game, "raft", "passenger", "upper boom", "lower boom");
  expect(after.raft.x).toBeGreaterThan(before.raft.x + 200);
  // The passenger must have moved exactly as far as the raft, wherever on it he stands.
  expect(after.passenger.x - before.passenger.x).toBe(after.raft.x - before.raft.x);
  // A smaller y is higher up. The upper boom rises by 70 and the lower one sinks by 70, so the gap
  // between them grows by 140.
  expect(after["upper boom"].y).toBe(before["upper boom"].y - 70);
  expect(after["lower boom"].y).toBe(before["lower boom"].y + 70);
  await follow(game, "kite");
  const { kite } = await placesOf(game, "kite");
  await game.step(180);
  // Only some movement is asked for, in either direction, within 180 steps.
  expect((await placesOf(game, "kite")).kite).not.toEqual(kite);
});
