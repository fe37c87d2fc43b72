/*
 * Follows the daily gift over two visits and several days on a clock the test sets. A visit starts
 * from a saved store, take opens the gift and reads what it added, and returnAt moves the clock
 * and comes back to the page, which is when a new gift may appear. The second visit gets the store
 * of the first, so the test also shows that a half-opened gift survives in it.
 */
import { expect, test } from "vitest";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import type * as Menu from "../../src/newgameproject/menu/GUIGameView.ts";
import type * as Clocks from "../../src/platform/loop/Clock.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, lookAway, readStore, View } from "./views.ts";

/**
 * The screenId of the gift's screen, which isGiftThere compares with the screen now shown.
 */
const GIFT = 20000;

async function openHangar(saved: Readonly<Record<string, string>>): Promise<GamePage> {
  const game = await GamePage.open({ saved });
  await enterView(game, View.HANGAR);
  await game.step(20);
  return game;
}

const isGiftThere = (game: GamePage) =>
  game.run(async (load, screen) => {
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    return (GameManager.currentView as Menu.GUIGameView).currentScreen.screenId === screen;
  }, GIFT);

/** The player returns to the page at this time on his clock. True if he finds a gift. */
async function returnAt(game: GamePage, time: string): Promise<boolean> {
  await game.run(async (load, text) => {
    const { Clock } = await load<typeof Clocks>("src/platform/loop/Clock.ts");
    // A date with a time but no zone is read as local time, so midnight in the test is midnight
    // for the player.
    Clock.replace(() => Date.parse(text));
  }, time);
  // The new time has no effect by itself here: the game looks for a gift when the player comes
  // back to the page.
  await lookAway(game);
  await game.step(2);
  return isGiftThere(game);
}

/** Opens the gift, and takes what comes out first. */
async function take(game: GamePage) {
  await game.step(100);
  await game.press("Enter");
  await game.step(100);
  await game.screenshot("gift");
  await game.press("Enter");
  await game.step(30);
  // Cash, air strikes and the record of days, in this order, as the store's strings.
  const { RC, current_airstrike, RECORD_OF_DAYS } = await readStore(game);
  return [RC, current_airstrike, RECORD_OF_DAYS];
}

test("a gift that was interrupted goes on at the next visit, and the next gift comes at midnight", async () => {
  // Three things are in this gift, and two of them come out at a time.
  const box = { grenadeLauncher: "0|0|0|0|0|", RECORD_OF_DAYS: "1111110", dailyRewardOpened: "7|Rewards2|0" };
  const closed = await openHangar({ prologuePlayed: "true", RC: "0", current_airstrike: "0", ...box });
  // Two things came out and raised the cash, but the third is still inside. The air strikes and
  // the record therefore haven't changed yet.
  expect(await take(closed)).toEqual(["1500", "0", "1111110"]);

  const game = await openHangar(await readStore(closed));
  // The last thing gives two air strikes and no more cash. Only now is the gift finished, and the
  // full record starts again with zeros.
  expect(await take(game)).toEqual(["1500", "2", "0000000"]);
  await game.step(100);
  // These two visits are a minute apart. What counts is the new date, not how many hours have
  // passed.
  expect(await returnAt(game, "2025-01-01T23:59")).toBe(false);
  expect(await returnAt(game, "2025-01-02T00:00")).toBe(true);
  expect(await take(game)).toEqual(["1750", "2", "1000000"]);

  await game.step(100);
  // Setting the clock back gives no gift at once, but it doesn't lock the player out until the old
  // date either: the next day on the changed clock brings one.
  expect(await returnAt(game, "2024-12-20T12:00"), "after the clock was set back").toBe(false);
  expect(await returnAt(game, "2024-12-21T12:00")).toBe(true);
});
