/*
 * Tests what boosters cost, how a pad chooses them, and that medals change the gun. Coins are read
 * from the store after a press, so a price shows as the difference, and the guns are told apart by
 * the damage of their shots. The saved state has to be past the free levels, or no press would
 * cost anything.
 */
import { expect, test } from "vitest";
import { ask, openFlight, until } from "./inFlight.ts";
import { readStore } from "./views.ts";

const MERCENARY = 1004;
/** A player who has left behind the levels in which boosters are free. */
const saved = { lastLevelUnlocked_NEW: "9", CoinsCollected: "1000" };
const SHIELD = "Digit8";
const HEALTH = "Digit9";
const TEN_SECONDS = 610;

test("a booster costs its price once, and nothing if it is pressed again or can't help", async () => {
  const game = await openFlight({ saved }, undefined, MERCENARY);
  await until(game, "play");
  const press = async (key: string) => {
    await game.press(key);
    return Number((await readStore(game)).CoinsCollected);
  };
  // The plane is unhurt, so health can't help and nothing is paid. The shield then costs 60, and
  // pressing it again while it works costs nothing.
  expect(await press(HEALTH)).toBe(1000);
  expect(await press(SHIELD)).toBe(940);
  await game.step(60);
  expect(await press(SHIELD)).toBe(940);
  await game.screenshot("shield");
  // The shield has to run out first. The next one is then paid for: 940 minus 60 is 880, and the
  // few coins picked up don't make up for it.
  await game.step(TEN_SECONDS);
  // The plane has picked up some coins since.
  expect(await press(SHIELD)).toBeLessThan(940);
});

test("a pad moves from booster to booster, and calls the chosen one", async () => {
  const game = await openFlight({ saved }, undefined, MERCENARY);
  await until(game, "play");
  const [next, call] = [10, 8];
  // Five moves and then the call. The focus starts before the first booster, so the fifth move
  // reaches the shield.
  await game.pressPad(next, next, next, next, next, call);
  await game.screenshot("padShield");
  // The fifth booster is the shield, which costs 60.
  expect(Number((await readStore(game)).CoinsCollected)).toBe(940);
});

test("a medal changes the gun even if the player had that gun before", async () => {
  const game = await openFlight({}, "maps/volleys/volleys.map");
  await until(game, "play");
  const damages = [];
  for (const gun of ["fan", "laser", "fan"]) {
    // The second "fan" is the case in question: its damage has to return from 16 to 7. The steps
    // after the medal give the plane time to get it.
    await ask(game, "bringMedal", gun);
    await game.step(100);
    damages.push(await ask(game, "seeDamages"));
    await game.screenshot(`medal${damages.length}`);
  }
  expect(damages).toEqual([[7], [16], [7]]);
});
