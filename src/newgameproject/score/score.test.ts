/*
 * Plays short pieces of a level without a screen, to check combos, kill counts, coins, accuracy
 * and the flight clock. Kills go in through ScoreManager.countEnemyKill and time through
 * ScoreManager.update, so the combo runs along as it does in a level. All of that state is static,
 * which is why the hook below starts a new level before each test.
 */
import { beforeEach, expect, test } from "vitest";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { PlainView } from "../../gamemanager/views/viewFixture.ts";
import { getSecondsLeft, refillFlightClock, windFlightClock } from "../flight/flightClock.ts";
import { GameMode } from "../levels/GameMode.ts";
import { CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { AccuracyTracker } from "./AccuracyTracker.ts";
import { ComboTracker } from "./ComboTracker.ts";
import { ScoreManager } from "./ScoreManager.ts";

const FIVE_SECONDS = 300;

/**
 * Counts one and the same enemy several times, with no step in between, so the combo can't run out
 * meanwhile.
 */
const kill = (
  count: number,
  { isBoss = false, maxHp = 1, damageMultiplier = 1, countedAsSeen = true } = {},
) => {
  const enemy = {
    isBoss,
    maxHp,
    damageMultiplier,
    isEnemy: true,
    countingRecord: { countedAsSeen, isOfFirstKind: true },
  };
  for (let done = 0; done < count; done++) ScoreManager.countEnemyKill(enemy);
};

const step = (steps: number) => {
  for (let done = 0; done < steps; done++) ScoreManager.update();
};

beforeEach(() => {
  // ComboTracker ignores kills unless the current view has the id ViewId.PLAY.
  GameManager.currentView = new PlainView(500);
  GameMode.current = null;
  ScoreManager.startLevel();
  ComboTracker.startLevel(false);
  ComboTracker.setCashMultiplier(5);
  ComboTracker.setXpMultiplier(1);
  CurrencyWallet.cash = 0;
});

// The multiplier rises after every fifth kill, and that kill itself still counts at the old one.
// So 12 kills bring 5 × 1 + 5 × 2 + 2 × 3 = 21 points. From 20 kills on it stays at 5.
test.each([
  { kills: 4, multiplier: 1, points: 4 },
  { kills: 5, multiplier: 2, points: 5 },
  { kills: 12, multiplier: 3, points: 5 + 10 + 6 },
  { kills: 20, multiplier: 5, points: 5 + 10 + 15 + 20 },
  { kills: 26, multiplier: 5, points: 5 + 10 + 15 + 20 + 30 },
])("after $kills kills in a row each point counts $multiplier times", ({ kills, multiplier, points }) => {
  kill(kills);
  expect({ ...ComboTracker }).toMatchObject({ multiplier, points });
});

test.each([
  { hasDoubleCash: false, coins: 60 },
  { hasDoubleCash: true, coins: 120 },
])("a combo pays $coins coins after five seconds without a kill", (combo) => {
  // Starts the level again only for the coin factor. The cash and XP multipliers from the hook
  // survive this.
  ComboTracker.startLevel(combo.hasDoubleCash);
  kill(1, { maxHp: 4 });
  step(FIVE_SECONDS);
  // Worth 4 / 0.5 = 8 points, which makes 12 with the first kill. It also starts the five seconds
  // anew, so the combo is paid only in step 301 after it: 12 × 5 = 60 coins, or twice that.
  kill(1, { maxHp: 4, damageMultiplier: 0.5 });
  step(FIVE_SECONDS);
  expect([ComboTracker.points, CurrencyWallet.cash]).toEqual([12, 0]);
  step(1);
  expect([ComboTracker.points, CurrencyWallet.cash]).toEqual([0, combo.coins]);
  expect(ComboTracker.lastBanked).toBe(12);
  step(FIVE_SECONDS + 1);
  expect(ComboTracker.lastBanked).toBe(0);
  kill(1, { maxHp: 12 });
  // The second call finds no points and pays nothing.
  for (const _ of [1, 2]) ComboTracker.finish();
  expect(CurrencyWallet.cash, "the end of the level pays the last one").toBe(2 * combo.coins);
});

test("bosses are counted apart from other enemies, and bring gold in Boss Rush", () => {
  kill(2);
  // An enemy that was not seen still feeds the combo, but none of the counts in the results.
  kill(1, { countedAsSeen: false });
  kill(1, { isBoss: true });
  expect([ScoreManager.enemiesKilled, ScoreManager.bossKills, CurrencyWallet.gold]).toEqual([2, 1, 0]);
  GameMode.current = new GameMode(1008);
  kill(1, { isBoss: true });
  expect([ScoreManager.enemiesKilled, ScoreManager.bossKills, CurrencyWallet.gold]).toEqual([2, 2, 2]);
});

test.each([
  { picked: 50, spent: 0, left: 30 },
  { picked: 50, spent: 70, left: 0 },
])("a player who gives up a level loses the $picked coins from it, but never goes into debt", (level) => {
  ScoreManager.setCoins(30);
  ScoreManager.levelCoins = level.picked;
  // With 70 spent, 10 coins are left. Taking back 50 would give -40, so the balance stops at 0.
  ScoreManager.setCoins(30 + level.picked - level.spent);
  ScoreManager.loseLevelCoins();
  // A second call, from a player who then leaves a race, takes nothing more.
  ScoreManager.loseLevelCoins();
  expect(ScoreManager.coins).toBe(level.left);
});

// Gun 4 adds six shots at once, so six hits are needed for 100 percent.
test.each([
  { weapons: [], hits: 0, accuracy: 100 },
  { weapons: [1, 1, 2], hits: 1, accuracy: 33.33 },
  { weapons: [4], hits: 6, accuracy: 100 },
])("$hits hits with shots of guns $weapons are $accuracy percent", ({ weapons, hits, accuracy }) => {
  const tracker = new AccuracyTracker();
  for (const weapon of weapons) tracker.addShots(weapon);
  tracker.hits = hits;
  expect(tracker.getAccuracy()).toBe(accuracy);
});

const { TIME_TRIAL, BOSS_CHALLENGE } = GameMode;

// Paying lifts the time left to 10 seconds if it is less, and adds nothing otherwise: the trial
// starts with 30, so after 26 the remaining 4 become 10, but after 12 the 18 stay. Without a limit
// there is no clock to refill.
test.each([
  { mode: TIME_TRIAL, limit: null, secondsFlown: 26, secondsLeft: 10 },
  { mode: TIME_TRIAL, limit: null, secondsFlown: 12, secondsLeft: 18 },
  { mode: BOSS_CHALLENGE, limit: 90, secondsFlown: 89, secondsLeft: 10 },
  { mode: BOSS_CHALLENGE, limit: null, secondsFlown: 89, secondsLeft: null },
])("a player who pays to fly on after $secondsFlown s in mode $mode has $secondsLeft s left", (paid) => {
  GameMode.current = new GameMode(paid.mode);
  windFlightClock(paid.limit);
  step(60 * paid.secondsFlown);
  refillFlightClock();
  expect(getSecondsLeft()).toBe(paid.secondsLeft);
});
