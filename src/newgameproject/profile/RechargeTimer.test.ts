/*
 * Checks the recharge timers against a clock that moves only when a test changes it. Each test
 * lets a timer save its destination, shifts the time or the supply, updates again and compares the
 * stock with the saved time. The timers and the profile are shared by the tests, so their state is
 * set back before each one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { Storage } from "../../platform/files/Storage.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlayerProfile } from "./PlayerProfile.ts";
import { CommonCrateTimer, RechargeTimer, StaminaRechargeTimer } from "./RechargeTimer.ts";

const MINUTE = 60_000;
const NOON = Date.UTC(2025, 0, 1, 12);
const STAMINA = "staminaRechargeDestTime";
const CRATE = "commonlootCrateRechargeDestTime";

let now = NOON;

beforeEach(() => {
  now = NOON;
  Clock.replace(() => now);
  for (const key of [STAMINA, CRATE]) Storage.remove(key);
  PlayerProfile.stamina = 3;
  PlayerProfile.commonCrates.value = 0;
});

test.each([
  { minutes: 4.9, stamina: 3, next: 5 },
  { minutes: 5, stamina: 4, next: 10 },
  { minutes: 16, stamina: 6, next: 20 },
  { minutes: 34.9, stamina: 9, next: 35 },
  { minutes: 5000, stamina: 10, next: null },
])("$minutes minutes after it was 3, stamina is $stamina", (time) => {
  // A full supply stops the timer, which saves -1 instead of a time.
  const destination = time.next === null ? "-1" : String(NOON + time.next * MINUTE);
  // This first update only starts the wait. After 16 minutes, the second one finds the times 5, 10
  // and 15 passed, so stamina goes from 3 to 6 and the next is due at 20.
  StaminaRechargeTimer.update();
  now += time.minutes * MINUTE;
  StaminaRechargeTimer.update();
  expect([PlayerProfile.stamina, Storage.get(STAMINA)]).toEqual([time.stamina, destination]);
});

test("a drink ends the wait, and the next loss starts a new one", () => {
  StaminaRechargeTimer.update();
  PlayerProfile.energyDrinks = 1;
  PlayerProfile.useEnergyDrink(null);
  StaminaRechargeTimer.update();
  expect([PlayerProfile.stamina, StaminaRechargeTimer.isRunning]).toEqual([10, false]);
  now += 60 * MINUTE;
  PlayerProfile.addStamina(-1);
  StaminaRechargeTimer.update();
  expect(StaminaRechargeTimer.destination).toBe(now + 5 * MINUTE);
});

test("a player without crates gets one every two hours", () => {
  CommonCrateTimer.update();
  expect(Storage.get(CRATE)).toBe(String(NOON + 120 * MINUTE));
  now += 500 * MINUTE;
  CommonCrateTimer.update();
  // The 500 minutes cover four periods, but the first crate fills the supply and stops the timer.
  // The second update must not add another.
  CommonCrateTimer.update();
  expect([PlayerProfile.commonCrates.value, Storage.get(CRATE)]).toEqual([1, "-1"]);
  PlayerProfile.commonCrates.value--;
  CommonCrateTimer.update();
  expect(Storage.get(CRATE)).toBe(String(now + 120 * MINUTE));
});

test("a player who buys and opens a crate doesn't wait longer for the free one", () => {
  CommonCrateTimer.update();
  now += 30 * MINUTE;
  PlayerProfile.commonCrates.value++;
  // Crates are also sold, so a full supply leaves the running timer alone here. Stamina would lose
  // its destination.
  CommonCrateTimer.update();
  PlayerProfile.commonCrates.value--;
  CommonCrateTimer.update();
  expect(CommonCrateTimer.destination).toBe(NOON + 120 * MINUTE);
});

test("a clock that was a year ahead doesn't make the player wait for a year", () => {
  now += 365 * 24 * 60 * MINUTE;
  StaminaRechargeTimer.update();
  now = NOON;
  // The saved time now lies further ahead than one period, which makes the timer restart.
  StaminaRechargeTimer.update();
  expect(StaminaRechargeTimer.destination).toBe(NOON + 5 * MINUTE);
});

test("a damaged time starts again", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  // This supply is never full, so a text taken for a time long past would call addOne.
  const supply = { isFull: () => false, addOne: vi.fn() };
  Storage.put("timer", "12:30");
  new RechargeTimer("timer", MINUTE, supply).update();
  expect(Storage.get("timer")).toBe(String(NOON + MINUTE));
  expect(supply.addOne).not.toHaveBeenCalled();
});
