/*
 * Runs the shop through purchases, unlocks, builds, upgrades, gadgets and daily packs, with a
 * clock that the tests move by hand. Before each test, a small shop is opened for a player of rank
 * 1 with 10 gold and 300 cash, and the expected balances count from there. A purchase puts a task
 * into the build queue, and step() completes the tasks that are due, so most tests buy, step and
 * then look at the wallet or the item.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { PlainView } from "../../gamemanager/views/viewFixture.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { ViewId } from "../ids/ViewId.ts";
import { GameMode } from "../levels/GameMode.ts";
import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { levels, openShop, priced } from "./shopFixture.ts";
import "../profile/rewards.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import type { GunAndMeleeItems } from "./GunAndMeleeItems.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemBuilder } from "./ItemBuilder.ts";
import { PurchaseDialogs } from "./PurchaseDialogs.ts";
import { PURCHASE, PurchaseStatus, UNLOCK } from "./PurchaseStatus.ts";
import { getToday } from "./packs.ts";

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

let now = 0;

/**
 * Costs are written as gold, then cash. Each item made here can be unlocked for 50 cash, unless
 * `more` says otherwise.
 */
const price = (buildCost: string, more: object = {}) => priced(buildCost, { unlockCost: "0,50,0", ...more });
/**
 * Each upgrade costs 2 gold or 100 cash and takes two hours.
 */
const upgrades = (...values: string[]) => levels(values, "2,100,0", "2H 0M 0S");

/** Runs one step of the game, after which the player has what he bought. */
function step() {
  now++;
  ItemBuilder.processCompletedBuilds();
}

/**
 * What earlier tests may have saved. A leftover gun or queue would change what the next test can
 * buy.
 */
const SAVED = ["early", "free", "late", "late_parts", "starter", "buildQueue", "Record_week", "Record_bars"];

beforeEach(() => {
  SAVED.forEach(Storage.remove);
  now = Date.UTC(2025, 0, 1, 12);
  // The function reads `now` at each call, so a test moves the time just by changing the variable.
  Clock.replace(() => now);
  const gun = {
    damage: upgrades("1", "2", "3"),
    ...price("5,300,0", { purchaseBuildTime: "1H 0M 0S" }),
  };
  const categories = {
    Rifles: { early: gun, late: gun, free: gun, medal: priced("0,10,0") },
    Gadgets: {
      airstrike: { damage: upgrades("1"), ...price("0,40,0", { maxCountAllowed: "5" }) },
      adrenaline: { calm: upgrades("10", "12"), time: upgrades("5", "7"), ...price("0,40,0") },
      airstrikeX3: { damage: upgrades("1"), ...price("0,100,0", { maxCountAllowed: "5" }) },
    },
    cashPacks: { CashPack1: { value: upgrades("500"), ...price("2,0,0") } },
    comboPacks: { starter: { value: upgrades("late,RegularCurrency|70"), ...price("1,0,0") } },
    DailyPacksCash: {
      week: price("3,0,0", { days: "2", amountToGiveEachDay: "30", currency: "RC" }),
    },
    DailyPacksGold: {
      bars: price("0,40,0", { days: "2", amountToGiveEachDay: "3", currency: "PC" }),
    },
  };
  // The second rank names an item that the shop doesn't have, which loading must bear. No rank
  // names `free`, so it is open from the start.
  const ranks = [
    { Name: "", XP: "0", Unlocks: ["early"] },
    { Name: "", XP: "5", Unlocks: ["late", "medal", "unknown"] },
  ];
  AssetStore.put("jsonFiles/ranks.json", JSON.stringify({ ranks }));
  // Ranks come before the shop, because loading the catalog decides by the player's rank what is
  // unlocked.
  PlayerRankInfo.load();
  PlayerProfile.currentRank = 1;
  openShop(categories);
  // The saved queue has just been removed, so this also drops builds that the last test left in
  // memory.
  ItemBuilder.load();
  CurrencyWallet.gold = 10;
  CurrencyWallet.cash = 300;
});

test.each([
  { rank: 1, open: [true, false, true] },
  { rank: 2, open: [true, true, true] },
])("at rank $rank, the shop has unlocked the items of this rank and of those before it", ({ rank, open }) => {
  PlayerProfile.currentRank = rank;
  InformationUnit.loadShopCatalog();
  expect(["early", "late", "free"].map(InformationUnit.isUnlocked)).toEqual(open);
});

// `left` is gold and cash after the purchase. Where a case gives none, the balance must stay at 10
// and 300, so a refusal may not cost anything. The pack of cash takes 2 gold and adds 500 cash,
// and the starter takes 1 gold and adds 70 cash besides its gun. An unlock has no price in gold,
// so that case is sent to the ranks instead.
test.each([
  { what: "for exactly what the player has", id: "early", index: PURCHASE, currency: CASH, left: [10, 0] },
  { what: "of a locked thing", id: "late", index: PURCHASE, currency: CASH, status: PurchaseStatus.LOCKED },
  { what: "of an unlock for cash", id: "late", index: UNLOCK, currency: CASH, left: [10, 250] },
  {
    what: "of an unlock for gold",
    id: "late",
    index: UNLOCK,
    currency: GOLD,
    status: PurchaseStatus.NEEDS_RANK,
  },
  {
    what: "in the wrong currency",
    id: "airstrike",
    index: PURCHASE,
    currency: GOLD,
    status: PurchaseStatus.TOO_DEAR,
  },
  {
    what: "of an upgrade for a gun that the player doesn't own",
    id: "early",
    index: 0,
    currency: CASH,
    status: PurchaseStatus.NOT_PURCHASED,
  },
  { what: "of nothing", id: "", index: PURCHASE, currency: CASH, status: PurchaseStatus.NOTHING_CHOSEN },
  { what: "of cash for gold", id: "CashPack1", index: PURCHASE, currency: GOLD, left: [8, 800] },
  { what: "of a pack with a gun", id: "starter", index: PURCHASE, currency: GOLD, left: [9, 370] },
])("a purchase $what", ({ id, index, currency, status, left = [10, 300] }) => {
  const result = PurchaseDialogs.purchase(id, index, currency);
  if (status) expect(result).toBe(status);
  step();
  expect([CurrencyWallet.gold, CurrencyWallet.cash]).toEqual(left);
});

test("a player who lacks the cash for a gadget is shown the way to the shop", () => {
  const told = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  const play = vi.spyOn(SoundRegistry, "playSound").mockClear();
  PlayerProfile.prologuePlayed = true;
  // One less than the price of 40.
  CurrencyWallet.cash = 39;
  ShellHooks.purchase("adrenaline", CASH);
  // The profile is shared by all tests here, and beforeEach doesn't reset this flag.
  PlayerProfile.prologuePlayed = false;
  expect(play).toHaveBeenCalledTimes(1);
  expect(told.mock.calls.map(([, , , keys]) => keys)).toEqual([["SHOP", "OK"]]);
  told.mockRestore();
});

test("an item that only a rank unlocks can't be bought before", () => {
  const told = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  // The medal is built with `priced` alone and so has no cost for an unlock, unlike the other
  // guns.
  PurchaseDialogs.purchase("medal", UNLOCK, CASH);
  step();
  PurchaseDialogs.confirmCashPurchase("medal");
  expect(InformationUnit.isUnlocked("medal")).toBe(false);
  expect(told.mock.calls.map(([, , text]) => text)).toEqual([
    "ONLY PLAYER RANK CAN UNLOCK IT",
    "Unlocks at Level 2",
  ]);
  told.mockRestore();
});

test("a gun is paid once, built while the game is closed, and then upgraded", () => {
  const play = vi.spyOn(SoundRegistry, "playSound");
  expect(PurchaseDialogs.buyOrBuild("early", PURCHASE, CASH)).toBe(PurchaseStatus.CAN_PURCHASE);
  expect(play).toHaveBeenCalledWith(guiSound.bought);
  // Enough for a second gun, so that the running build, and not a lack of cash, is what refuses
  // it.
  CurrencyWallet.cash = 300;
  expect(PurchaseDialogs.buyOrBuild("early", PURCHASE, CASH)).toBe(PurchaseStatus.BUILDING);
  expect(CurrencyWallet.cash).toBe(300);
  now += HOUR + 1;
  // An entry for an item that the shop doesn't know. Loading must still keep the good entry before
  // it, and the queue must be empty in the end.
  Storage.put("buildQueue", `${Storage.get("buildQueue")}damaged:1|`);
  ItemBuilder.load();
  step();
  expect(InformationUnit.isPurchased("early")).toBe(true);
  PurchaseDialogs.buyOrBuild("early", 0, CASH);
  // Of the two hours of the upgrade, 25 minutes are left, and skipping them costs 3 gold. That
  // leaves 10 - 3 = 7 gold, and 300 - 100 = 200 cash.
  now += HOUR + 35 * 60_000;
  expect(PurchaseDialogs.getSpeedUpCost("early", 0, GOLD)).toBe(3);
  PurchaseDialogs.speedUpBuild("early", 0, GOLD);
  step();
  expect([CurrencyWallet.gold, CurrencyWallet.cash]).toEqual([7, 200]);
  expect(Storage.get("buildQueue")).toBe("");
  // Reads the items anew, which shows that the gun and its upgrade were saved and not just kept in
  // memory.
  InformationUnit.loadShopCatalog();
  expect(InformationUnit.getItem("early")).toMatchObject({ purchased: true, currentLevels: [1] });
});

test("a player who sets his clock back waits no longer than a build takes", () => {
  CurrencyWallet.cash = 600;
  PurchaseDialogs.buyOrBuild("early", PURCHASE, CASH);
  // Unlike `buyOrBuild`, this doesn't wait for the hour that the gun takes to build, so the gun is
  // due at the next step even with the clock set back.
  PurchaseDialogs.purchase("free", PURCHASE, CASH);
  now -= 5 * DAY;
  ItemBuilder.load();
  step();
  expect(["early", "free"].map(InformationUnit.isPurchased)).toEqual([false, true]);
  // One hour is the full time of the build. Without a correction on loading, five more days would
  // have to pass.
  now += HOUR;
  step();
  expect(InformationUnit.isPurchased("early")).toBe(true);
});

test("a pack of gadgets counts as many, up to the most that a player may hold", () => {
  PurchaseDialogs.purchase("airstrikeX3", PURCHASE, CASH);
  step();
  // The player begins with one airstrike, and the pack adds three. With 4 of at most 5, a single
  // one still fits, but another pack would make 7.
  expect(Storage.get("current_airstrike")).toBe("4");
  expect(["airstrike", "airstrikeX3"].map(InformationUnit.isAtMaxCount)).toEqual([false, true]);
});

test.each([
  ["adrenaline", [20, 7]],
  ["airstrikeX3", [20, 50, 300]],
])("the longest bars of %s", (id, most) => {
  expect(most.map((_, attribute) => InformationUnit.getItem(id)?.getMaxValue(attribute))).toEqual(most);
});

test("each further gadget in a flight costs more, until the next flight", () => {
  GameMode.current = new GameMode(GameMode.MERCENARY);
  GameManager.currentView = new PlainView(ViewId.PLAY);
  InformationUnit.setPriceMultiplier("airstrike", 1.5);
  const prices = [1, 2, 3].map(() => {
    // The price is read before the gadget is given, as each gift raises the next price. A
    // multiplier of 1.5 adds one and a half times the price: 40, then 40 * 2.5 = 100, then 100 *
    // 2.5 = 250.
    const price = InformationUnit.getPrice("airstrike", PURCHASE, CASH);
    InformationUnit.grantItem("airstrike");
    return price;
  });
  InformationUnit.resetPriceMultipliers();
  prices.push(InformationUnit.getPrice("airstrike", PURCHASE, CASH));
  // Reset before the check, so that a failure doesn't leave the next test in a flight.
  GameMode.current = GameManager.currentView = null;
  expect(prices).toEqual([40, 100, 250, 40]);
});

test("a daily pack pays once on each of its days, in its own currency", () => {
  PurchaseDialogs.purchase("week", PURCHASE, GOLD);
  PurchaseDialogs.purchase("bars", PURCHASE, CASH);
  step();
  // The times add up. The packs cost 3 gold and 40 cash and pay 3 gold and 30 cash at once, which
  // gives 10 and 290. An hour later nothing is due, the next day brings the second and last
  // payment, and after that the balance stays.
  const balances = [0, HOUR, DAY, DAY, 5 * DAY].map((time) => {
    now += time;
    InformationUnit.payDailyPacks();
    return [CurrencyWallet.gold, CurrencyWallet.cash];
  });
  expect(balances).toEqual([
    [10, 290],
    [10, 290],
    [13, 320],
    [13, 320],
    [13, 320],
  ]);
});

// `paid` is the running total after each day. In the first case, the payment in the future counts
// as today's, so the one that is left comes a day later. The other records have a number of days
// that is negative or not whole, so they are refused and pay nothing.
test.each([
  // The clock was a year ahead at the last payment.
  { saved: (today: number) => `1|${today + 365}`, paid: [0, 30, 30] },
  { saved: () => "-3|0", paid: [0, 0, 0] },
  { saved: () => "0.5|0", paid: [0, 0, 0] },
  { saved: () => "Infinity|0", paid: [0, 0, 0] },
])("a daily pack saved as $saved pays $paid", ({ saved, paid }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  Storage.put("Record_week", saved(getToday()));
  const payments = paid.map(() => {
    InformationUnit.payDailyPacks();
    now += DAY;
    return CurrencyWallet.cash - 300;
  });
  expect(payments).toEqual(paid);
});

test("the last part of a weapon makes it the player's", () => {
  const gun = InformationUnit.getItem("late");
  // The gun must still be missing before each of the seven parts, so that it can't come too early.
  for (let part = 1; part <= 7; part++) {
    expect(gun?.purchased).toBe(false);
    (gun as GunAndMeleeItems).addPart();
  }
  expect(gun?.purchased).toBe(true);
});

test("goods are saved before the money is taken, because a full store may refuse any write", () => {
  const put = vi.spyOn(Storage, "put");
  PurchaseDialogs.purchase("early", PURCHASE, CASH);
  step();
  // Other keys are written as well, but only the order of these three matters. Until the gun
  // itself is saved, the paid task stays in the queue, so a stop in between doesn't lose the
  // purchase.
  const written = put.mock.calls
    .map(([key]) => key)
    .filter((key) => ["buildQueue", "RC", "early"].includes(key));
  put.mockRestore();
  // The paid task, the money, the item itself, and only then the end of the task.
  expect(written).toEqual(["buildQueue", "RC", "early", "buildQueue"]);
});
