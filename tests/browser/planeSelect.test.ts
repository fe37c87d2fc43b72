/*
 * Buys planes in the selection view by finger, mouse and keys, and checks that only a deliberate
 * second action costs coins. Each test opens the view with a chosen number of coins, acts, and
 * compares what the player owns before and after. getPossessions reads that from the modules
 * running in the page, while one test reads the store instead. The steps between inputs matter:
 * they decide whether a tap counts as a new one or as part of a quick series.
 */
import { expect, test } from "vitest";
import type * as Profile from "../../src/newgameproject/profile/PlayerProfile.ts";
import type * as Progress from "../../src/newgameproject/profile/PlayerProgress.ts";
import type * as Score from "../../src/newgameproject/score/ScoreManager.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, PILOT, readStore, View, waitForView } from "./views.ts";

/**
 * Both places lie in the same column. The price is 46 below the point where the plane is tapped.
 */
const SECOND_PLANE = { x: 390, y: 457 };
const ITS_PRICE = { x: 390, y: 503 };

async function openSelection(coins: number, hasTouch = false): Promise<GamePage> {
  const game = await GamePage.open({ hasTouch, saved: { ...PILOT, CoinsCollected: String(coins) } });
  await enterView(game, View.PLANES);
  await game.step(40);
  return game;
}

const getPossessions = (game: GamePage) =>
  game.run(async (load) => {
    const { PlayerProgress } = await load<typeof Progress>("src/newgameproject/profile/PlayerProgress.ts");
    const { PlayerProfile } = await load<typeof Profile>("src/newgameproject/profile/PlayerProfile.ts");
    const { ScoreManager } = await load<typeof Score>("src/newgameproject/score/ScoreManager.ts");
    // The order is coins, current plane, and whether the second plane (index 1) is bought. If
    // there were no such entry, the last value would be undefined and match neither true nor
    // false.
    return [ScoreManager.coins, PlayerProfile.currentSkin, PlayerProgress.skinsPurchased[1]?.value];
  });

test("a plane takes two taps and costs its price, and scrolling buys nothing", async () => {
  const game = await openSelection(1000, true);
  await game.tap(SECOND_PLANE.x, SECOND_PLANE.y);
  await game.step(40);
  const { x, y } = ITS_PRICE;
  // The finger drags 60 to the left and comes back, so it lifts exactly where it went down.
  // Comparing only those two places would take this scroll for a tap and buy the plane.
  for (const way of [0, -30, -60, -30, 0]) await game.touch([{ id: 0, x: x + way, y }]);
  await game.touch([]);
  await game.step(60);
  expect(await getPossessions(game)).toEqual([1000, "P1", false]);
  await game.tap(ITS_PRICE.x, ITS_PRICE.y);
  // The price is 1000: the same coins that survived the scroll are gone after one tap.
  expect(await getPossessions(game)).toEqual([0, "P2", true]);
});

test.each(["a finger", "the mouse"])(
  "quick taps by %s buy no plane whose price they have opened",
  async (input) => {
    const game = await openSelection(1000, input === "a finger");
    const { x, y } = ITS_PRICE;
    const tap = () => (input === "a finger" ? game.touchAt(x, y) : game.tap(x, y));
    // The first tap opens the price, and the next two follow after 10 steps each, too soon to
    // count as a purchase. After the longer pause of 30 steps, the fourth tap buys.
    for (const pause of [10, 10, 30]) {
      await tap();
      await game.step(pause);
    }
    expect(await getPossessions(game)).toEqual([1000, "P1", false]);
    await tap();
    expect(await getPossessions(game)).toEqual([0, "P2", true]);
  },
);

/** Moves the focus to the second plane and opens its price. */
async function openPriceByKeys(game: GamePage): Promise<void> {
  await game.press("ArrowDown");
  // Five moves to the left bring the focus to the first plane even if ArrowDown landed up to five
  // places further on. One move to the right then reaches the second.
  for (let i = 0; i < 5; i++) await game.press("ArrowLeft", 5);
  await game.press("ArrowRight");
  // The row has to stand still before Enter opens a price.
  await game.step(60);
  await game.press("Enter");
  await game.step(20);
}

test("Enter buys nothing if the focus moves on before the key comes up", async () => {
  const game = await openSelection(1000);
  await openPriceByKeys(game);
  // Enter is held by the raw keyboard call so that ArrowLeft can move the focus in between. The
  // key then comes up over another plane than the one it went down on, and neither may be bought.
  await game.page.keyboard.down("Enter");
  await game.press("ArrowLeft", 20);
  await game.page.keyboard.up("Enter");
  await game.step(20);
  expect(await getPossessions(game)).toEqual([1000, "P1", false]);
});

test("after buying a plane by keys, a player goes on from there", async () => {
  const game = await openSelection(100_000);
  await openPriceByKeys(game);
  // The price of the second plane is already open, so the first Enter buys it. ArrowRight goes to
  // the third plane, the next Enter opens its price and the last one buys it.
  for (const key of ["Enter", "ArrowRight", "Enter", "Enter"]) {
    await game.step(40);
    await game.press(key);
  }
  expect(await readStore(game)).toMatchObject({ PlayerSkin2Purchased: "true", PlayerSkin3Purchased: "true" });
});

test("with keys alone, a player can't buy a plane that is too expensive, and flies without it", async () => {
  // One coin less than the price of 1000, the closest case that must be refused.
  const game = await openSelection(999);
  await openPriceByKeys(game);
  await game.press("Enter", 20);
  expect(await getPossessions(game)).toEqual([999, "P1", false]);
  // The refusal must leave the focus usable: two moves up and Enter still have to lead to the
  // flight.
  for (const key of ["ArrowUp", "ArrowUp", "Enter"]) await game.press(key, 10);
  await waitForView(game, View.FLIGHT);
});
