/*
 * Checks the daily gifts against a clock that the tests set themselves and a small reward file put
 * into the asset store. The record and the last date are removed before each test, so each begins
 * on day 1 with a gift pending. The tests follow the week over midnight, a clock that is set back,
 * damaged saved gifts and two windows open at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { DailyLoginRecord } from "./DailyLoginRecord.ts";
import { DayRewards } from "./DayRewards.ts";

/**
 * Three rewards need two claims, since two are given at a time: first the currency and the drink,
 * then the airstrike.
 */
const Rewards = { RegularCurrency: "10", EnergyDrink: "1", Airstrike: "1" };
let now = 0;
const setClock = (day: number, hour = 12, minute = 0) => {
  now = new Date(2026, 4, day, hour, minute).getTime();
};

beforeEach(() => {
  Clock.replace(() => now);
  setClock(10);
  for (const key of ["RECORD_OF_DAYS", "LAST_DATE_APP_ACCESSED"]) Storage.remove(key);
  // The seventh day needs the name Rewards0, which is the set for a player who doesn't own the
  // launcher.
  const days = Array.from({ length: 7 }, (_, day) => (day < 6 ? { Rewards } : { Rewards0: Rewards }));
  AssetStore.put("jsonFiles/dailyRewards.json", JSON.stringify({ days }));
});

afterEach(() => Clock.replace(() => Date.now()));

function takeAll() {
  const today = new DayRewards();
  while (today.shown.length > 0) today.claimStep();
}

test("the next gift comes at midnight, and a new week begins after the seventh", () => {
  setClock(10, 23, 59);
  takeAll();
  expect([DailyLoginRecord.rewardPending, DailyLoginRecord.currentDay]).toEqual([false, 2]);
  setClock(11, 0, 0);
  expect(DailyLoginRecord.rewardPending).toBe(true);
  // With the gift of the 10th, these six make seven. The full record then starts over, so the next
  // day is 1.
  for (let day = 11; day <= 16; day++) {
    setClock(day);
    takeAll();
  }
  expect(DailyLoginRecord.currentDay).toBe(1);
});

test("a clock that is set back brings no second gift, and no wait of more than a day", () => {
  setClock(25);
  takeAll();
  setClock(10);
  // Moves the last date from the 25th back to the 10th. The 10th is then already used, and the
  // 11th brings the next gift.
  DailyLoginRecord.forgiveClock();
  expect(DailyLoginRecord.rewardPending).toBe(false);
  setClock(11);
  expect(DailyLoginRecord.rewardPending).toBe(true);
});

// In the first row, 4 taken of 3 rewards leaves nothing to show, so creating the gift ends day 1
// and the next one belongs to day 2. In the other rows, an unknown set and an unreadable count
// both lead to a fresh choice for day 1.
test.each([
  { saved: "1|Rewards|4", isPending: false, day: 2 },
  { saved: "1|Gone|0", isPending: true, day: 1 },
  { saved: "1|Rewards|much", isPending: true, day: 1 },
])("a gift that was saved as '$saved' still shows its rewards", ({ saved, isPending, day }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  Storage.put("dailyRewardOpened", saved);
  expect([DayRewards.arePending, DailyLoginRecord.currentDay]).toEqual([isPending, day]);
  expect(new DayRewards().shown).toHaveLength(2);
});

test("each reward is given once, even if the page closes in between or is open twice", () => {
  const read = () => ["RC", "storageEnergyDrink", "current_airstrike"].map((key) => Number(Storage.get(key)));
  // Earlier tests also gave rewards, so only the gain since this point is compared.
  const before = read();
  const [first, second] = [new DayRewards(), new DayRewards()];
  first.claimStep();
  expect(new DayRewards().shown).toEqual([["Airstrike", "1"]]);
  second.claimStep();
  // By now the second window has taken the airstrike and ended the day, so this claim finds
  // nothing and gives nothing.
  first.claimStep();
  expect(read().map((amount, i) => amount - (before[i] ?? 0))).toEqual([10, 1, 1]);
  expect(DailyLoginRecord.record).toBe("1000000");
});
