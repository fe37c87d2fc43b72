import { expect, test } from "vitest";
import type * as Globals from "../../src/gamemanager/GameGlobals.ts";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import { GamePage } from "./GamePage.ts";
import { getView, readStore } from "./views.ts";

const HANGAR = 514;
const HELP = 504;
const STORY = 506;
const PLANES = 12121;
const FLIGHT = 500;
const MAIN_MENU = 508;
const FLY = [1000, 638] as const;
const PLAY = [1097, 264] as const;
/** Has flown, and had the gift of the day. */
const PILOT = { prologuePlayed: "true", LAST_DATE_APP_ACCESSED: "9999" };
/** The lower button of a standard pad. */
const PAD_A = 0;

/** Files and code of the hangar come when it is asked for. */
async function waitFor(game: GamePage, view: number): Promise<void> {
  for (let tries = 0; tries < 300; tries++) {
    const current = await game.run(async (load) => {
      const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
      return GameManager.waitsForFiles ? 0 : GameManager.currentView?.id;
    });
    if (current === view) return;
    await game.step(10);
    await game.page.waitForTimeout(10);
  }
  expect.fail(`View ${view} never came.`);
}

type Place = readonly [x: number, y: number];

/** Ways to choose what has the focus or, with a finger, what lies there. */
const ways: Readonly<Record<string, (game: GamePage, place: Place) => Promise<void>>> = {
  async touch(game, [x, y]) {
    await game.touch([{ id: 1, x, y }]);
    await game.touch([]);
  },
  keys: (game) => game.press("Enter"),
  async pad(game) {
    await game.setPad([PAD_A]);
    await game.step(2);
    await game.setPad([]);
    await game.step(2);
  },
};

const request = (game: GamePage, id: number) =>
  game.run(async (load, view) => {
    const { GameGlobals } = await load<typeof Globals>("src/gamemanager/GameGlobals.ts");
    GameGlobals.requestViewChange(view);
  }, id);

test.each(Object.keys(ways))(
  "by %s, FLY leads to the planes and into a flight, whose way out leads back",
  async (way) => {
    const game = await GamePage.open({ hasTouch: way === "touch", saved: PILOT });
    await request(game, HANGAR);
    await waitFor(game, HANGAR);
    await game.step(20);
    await ways[way]?.(game, FLY);
    await waitFor(game, PLANES);
    await game.step(90);
    await ways[way]?.(game, PLAY);
    await waitFor(game, FLIGHT);
    await request(game, MAIN_MENU);
    await waitFor(game, HANGAR);
  },
);

test("whoever opens the hangar for the first time sets out with one key", async () => {
  const game = await GamePage.open();
  await request(game, HANGAR);
  await waitFor(game, HANGAR);
  await game.step(20);
  await game.press("Enter");
  await waitFor(game, STORY);
});

test("without fuel the plane stays, until the pilot has a drink; then the flight takes its share", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, storageStamina: "0" } });
  await request(game, HANGAR);
  await waitFor(game, HANGAR);
  await game.step(20);
  await game.press("Enter");
  await waitFor(game, PLANES);
  await game.step(90);
  await game.press("Enter");
  await game.step(90);
  expect(await getView(game)).toBe(PLANES);
  await game.press("Enter");
  await waitFor(game, FLIGHT);
  expect(await readStore(game)).toMatchObject({ storageStamina: "9", storageEnergyDrink: "0" });
});

test("the help has nine pages for keys and fingers, and leads back to the hangar", async () => {
  const game = await GamePage.open({ hasTouch: true, saved: PILOT });
  await request(game, HANGAR);
  await waitFor(game, HANGAR);
  await request(game, HELP);
  await waitFor(game, HELP);
  const getPage = () =>
    game.run(async (load) => {
      const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
      return (GameManager.currentView as unknown as { readonly currentPage: number }).currentPage;
    });
  await game.press("ArrowLeft");
  expect(await getPage()).toBe(0);
  await game.press("ArrowRight");
  await ways.touch?.(game, [1190, 360]);
  expect(await getPage()).toBe(2);
  for (let page = 0; page < 9; page++) await game.press("ArrowRight");
  expect(await getPage()).toBe(8);
  await ways.touch?.(game, [77, 648]);
  await waitFor(game, HANGAR);
});
