/*
 * Uses the developers' tools as a developer would, by taps, keys, swipes and the mouse, and then
 * reads the effect from the game's own modules, its store or a downloaded file. `openTools` opens
 * the page with chosen switches already saved as on, while `tapSwitches` works the panel by screen
 * position. A change to the panel's layout therefore breaks the places given here.
 */
import { text } from "node:stream/consumers";
import { expect, test } from "vitest";
import type * as Camera from "../../src/gamemanager/camera/CameraController.ts";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import { parseMap } from "../../src/gamemanager/map/mapText.ts";
import type * as Maps from "../../src/gamemanager/map/PolygonMap.ts";
import type * as Log from "../../src/platform/Debug.ts";
import { GamePage } from "./GamePage.ts";
import { ask, look, until } from "./inFlight.ts";
import { askRace } from "./inRace.ts";
import { getView, openView, PILOT, readStore, View, waitForView } from "./views.ts";

/** Opens the page of a developer who left these tools switched on. */
const openTools = (switches: readonly string[], query = "") =>
  GamePage.open({
    query: `tools&${query}`,
    saved: { ...PILOT, ...Object.fromEntries(switches.map((name) => [`debug_${name}`, "true"])) },
  });

const isOn = (game: GamePage, name: string) =>
  game.run(async (load, option) => {
    const { Debug } = await load<typeof Log>("src/platform/Debug.ts");
    return Debug.isDebugActivated(option);
  }, name);

/** Taps places on the panel of switches. The first tap opens the panel, and the last one closes it. */
async function tapSwitches(game: GamePage, ...places: [x: number, y: number][]) {
  for (const [x, y] of [[640, 72] as const, ...places, [1024, 677] as const]) await game.tap(x, y);
}

test("a switch acts at once and is saved, and taps on it don't reach the game below", async () => {
  const game = await openTools([]);
  await openView(game, View.MENU);
  // The second place is where the menu has its "PLAY" button.
  await tapSwitches(game, [640, 352], [870, 552]);
  // The second tap lies on "PLAY", so a tap that got through the panel would have left the menu.
  expect([await isOn(game, "Show Grid (G)"), await getView(game)]).toEqual([true, View.MENU]);
  await game.press("KeyG");
  expect(await isOn(game, "Show Grid (G)")).toBe(false);
  // The key turned the grid off only for now: the store still says "true" from the tap. That is
  // why the grid is on again after the page reloads.
  expect(await readStore(game)).toMatchObject({ "debug_Show Grid (G)": "true", debug_Ruler: "false" });
  await game.page.reload();
  await game.step(5);
  expect(await isOn(game, "Show Grid (G)")).toBe(true);
});

test("three swipes up show the log, without the tags that are filtered out", async () => {
  const game = await openTools(["Gestures"]);
  await openView(game, View.MENU);
  for (let count = 0; count < 3; count++) {
    await game.drag({ x: 300, y: 600 }, { x: 300, y: 200 });
    // Waits until the next swipe counts.
    await game.step(32);
  }
  const lines = await game.run(async (load) => {
    const { Debug, LogTag } = await load<typeof Log>("src/platform/Debug.ts");
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    Debug.log("zooms", LogTag.CAMERA);
    Debug.log("a tyre is flat", LogTag.WARNING);
    // `shownLines` is reached through a cast, so the type checker won't notice if it is renamed.
    const { logger } = GameManager.tools as unknown as { logger: { shownLines: string[] } };
    return logger.shownLines;
  });
  // The whole list is compared, so the camera's "zooms" must be missing and nothing else may have
  // been shown.
  expect(lines).toEqual(["0 [WARNING] a tyre is flat"]);
});

test("a race runs at nine steps a frame, or at one step in eight frames", async () => {
  const game = await openTools(["Speed Controller"]);
  await openView(game, View.MENU);
  await askRace(game, "openRace", 0);
  await game.step(200);
  // Counts how often the view updates during 16 frames, by putting a counting `update` on the view
  // object itself.
  const countSteps = async () => {
    await game.run(async (load) => {
      const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
      const view = GameManager.currentView as unknown as { update(): void; steps: number };
      // Takes the method from the prototype, not from the view. On the second call the view
      // already carries a counting `update`, and wrapping that one would count every step twice.
      const update = Object.getPrototypeOf(view).update.bind(view);
      view.steps = 0;
      view.update = () => {
        view.steps++;
        update();
      };
    });
    await game.step(16);
    return game.run(async (load) => {
      const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
      return (GameManager.currentView as unknown as { steps: number }).steps;
    });
  };
  expect(await countSteps()).toBe(16);
  await game.press("Digit8");
  // Nine steps in each of 16 frames make 144.
  expect(await countSteps()).toBe(144);
  await game.press("Digit8");
  await game.press("Digit7", 9);
  // One step in eight frames makes 2 in 16 frames.
  expect(await countSteps()).toBe(2);
});

/** Lets the camera follow a thing, and returns where the thing is on the screen. */
const lookAt = (game: GamePage, name: string) =>
  game.run(async (load, wanted) => {
    const { CameraController } = await load<typeof Camera>("src/gamemanager/camera/CameraController.ts");
    const { PolygonMap } = await load<typeof Maps>("src/gamemanager/map/PolygonMap.ts");
    const entity = PolygonMap.entityByName.get(wanted);
    const { cameraPoint } = PolygonMap.currentMap ?? {};
    if (!entity || !cameraPoint) throw new Error(`There is no ${wanted}.`);
    CameraController.setTarget(entity);
    // The thing's place on the map minus the camera's point gives its place on the screen, which
    // is what the mouse needs.
    return { x: entity.position.x - cameraPoint.x, y: entity.position.y - cameraPoint.y };
  }, name);

test("a thing on a map can be dragged and copied, and the saved records can be loaded again", async () => {
  const game = await openTools([], "map=maps/sample/sample.map");
  await waitForView(game, View.MAP);
  // These places switch on "Entity Selector" and "Entity Editor".
  await tapSwitches(game, [256, 554], [1024, 202]);
  // This first call is only there to set the camera's target. The place is read again two steps
  // later, when the camera has had time to move.
  await lookAt(game, "upper boom");
  await game.step(2);
  const { x, y } = await lookAt(game, "upper boom");
  const { mouse } = game.page;
  await mouse.move(x, y);
  await mouse.down();
  // Each change of the mouse is followed by a step, so that the game meets press, move and release
  // one by one.
  await game.step();
  // Pressed while the mouse holds the boom, this key makes the copy.
  await game.press("KeyD");
  await mouse.move(x + 150, y);
  await game.step();
  await mouse.up();
  await game.step();
  // Starts waiting before the tap that causes the download, since an event that came earlier would
  // be missed.
  const download = game.page.waitForEvent("download");
  // A second tap on the same place switches "Entity Editor" off again, and the records are
  // downloaded.
  await tapSwitches(game, [1024, 202]);
  const records = parseMap(await text(await (await download).createReadStream()), "", false);
  // The camera may have moved since, but not to the side.
  const places = records.map((record) => [record.get("name"), record.get("position")?.split(",")[0]]);
  expect(places).toEqual([
    [expect.stringMatching(/^upper boom\../), "(430"],
    ["upper boom", "(580"],
  ]);
});

test("the player of a flight moves with the free camera, and the level goes on from there", async () => {
  const game = await openTools(["Free Scroller"]);
  await openView(game, View.MENU);
  await ask(game, "openFlight");
  await until(game, "play");
  const { y } = await look(game);
  await game.press("KeyJ");
  await game.press("ArrowUp", 20);
  await game.press("KeyK");
  await game.step(10);
  // Up means a smaller y, so the player must be more than 1500 higher than before the camera was
  // moved.
  expect((await look(game)).y).toBeLessThan(y - 1500);
});
