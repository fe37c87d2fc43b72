import type * as Globals from "../../src/gamemanager/GameGlobals.ts";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import type { GamePage } from "./GamePage.ts";

export const View = {
  /** Races and flights share a number. */
  RACE: 500,
  FLIGHT: 500,
  CREDITS: 502,
  LEVELS: 505,
  MENU: 508,
  HANGAR: 514,
  SPLASH: 516,
  RACERS: 532,
  PLANES: 12121,
  /** The view in which developers look at any map. */
  MAP: 9000,
} as const;

/** Steps that the splash stays on the screen, and a few more. */
const SPLASH_STEPS = 320;

export const getView = (game: GamePage) =>
  game.run(async (load) => {
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    return GameManager.currentView?.id;
  });

/** Opens a view directly, without the splash. */
export async function openView(game: GamePage, id: number): Promise<void> {
  await game.step(2);
  await game.run(async (load, view) => {
    const { GameGlobals } = await load<typeof Globals>("src/gamemanager/GameGlobals.ts");
    GameGlobals.changeView(view);
  }, id);
  await game.step(2);
}

/** A player who has flown, and has taken today's gift, so that nothing covers the hangar. */
export const PILOT = {
  prologuePlayed: "true",
  LEVELS_COMPLETED: "1000|",
  LAST_DATE_APP_ACCESSED: "9999",
} as const;

export const requestView = (game: GamePage, id: number) =>
  game.run(async (load, view) => {
    const { GameGlobals } = await load<typeof Globals>("src/gamemanager/GameGlobals.ts");
    GameGlobals.requestViewChange(view);
  }, id);

/** Steps until a view is open. Files and code of the second game load only when they are needed. */
export async function waitForView(game: GamePage, view: number): Promise<void> {
  for (let tries = 0; tries < 300; tries++) {
    const current = await game.run(async (load) => {
      const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
      return GameManager.waitsForFiles ? 0 : GameManager.currentView?.id;
    });
    if (current === view) return;
    await game.step(10);
    await game.page.waitForTimeout(10);
  }
  throw new Error(`View ${view} never came.`);
}

/** Opens a view as a player does, and waits for its files. */
export async function enterView(game: GamePage, id: number): Promise<void> {
  await requestView(game, id);
  await waitForView(game, id);
}

export const passSplash = (game: GamePage) => game.step(SPLASH_STEPS);

/** Returns what the page has saved, without the prefix that the store adds to names. */
export const readStore = (game: GamePage) =>
  game.page.evaluate(() =>
    Object.fromEntries(
      Object.entries(localStorage).map(([name, value]) => [name.replace(/^.*:/, "").slice(0, -1), value]),
    ),
  );

/** Puts another tab in front for a moment. */
export async function lookAway(game: GamePage): Promise<void> {
  await game.setHidden(true);
  await game.setHidden(false);
}
