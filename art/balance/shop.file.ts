import { mistake } from "../../tools/assets/mistake.ts";
import { GOODS, type GoodId } from "../hangar/goods/goods.ts";
import { file } from "../workshop.ts";
import { CRATE_PRICES } from "./cratePrices.ts";
import { type Class, launchers } from "./launchers.ts";

// What the shop sells. One bar of gold is worth 250 cash; `ranks.file.ts` says how fast players earn both.

/** What the exchange gives for one bar. */
const CASH_FOR_GOLD = 250;
const AT_ONCE = "0H 0M 0S";

interface Offer {
  readonly gold?: number;
  readonly cash?: number;
  /** The gold that buys it before the player has its rank. */
  readonly early?: number;
  readonly time?: string;
  readonly more?: Readonly<Record<string, string>>;
}

/** Returns a good's name. The build doesn't check types, so it reports here if `GOODS` lacks the good. */
const nameOf = (id: GoodId) =>
  GOODS[id]?.name ?? mistake(`"${id}" needs a name and a picture in art/hangar/goods/goods.ts.`);

function info(
  id: GoodId,
  description: string,
  { gold = 0, cash = 0, early = 0, time = AT_ONCE, more }: Offer,
) {
  return {
    displayName: nameOf(id),
    description,
    buildCost: `${gold},${cash},0`,
    unlockCost: `${early},0,0`,
    purchaseBuildTime: time,
    purchaseBuildTimeGold: AT_ONCE,
    unlockBuildTime: AT_ONCE,
    ...more,
  };
}

const LEVELS = 5;

/**
 * Levels of one attribute, in equal steps from its first value to its last. Each costs half as much again as the one
 * before. The last two may take time: `minutes`, then twice as many.
 */
function grow(from: number, to: number, price: number, minutes = 0) {
  return Array.from({ length: LEVELS }, (_, step) => {
    const value = from + ((to - from) * step) / (LEVELS - 1);
    const cost = step === 0 ? 0 : Math.round((price * 1.5 ** (step - 1)) / 10) * 10;
    return {
      value: String(Math.round(value * 100) / 100),
      upgradeCost: `0,${cost},0`,
      buildTime: `0H ${Math.max(0, step - 2) * minutes}M 0S`,
      buildTimeInMilliSecondsGold: AT_ONCE,
    };
  });
}

const fixed = (value: string | number) => [
  { value: String(value), upgradeCost: "0,0,0", buildTime: AT_ONCE },
];

/** How many parts make a gun. A crate holds a common gun whole, and of a better one a part that is worth the crate. */
const PARTS: Readonly<Record<Class, number>> = { common: 1, rare: 2, epic: 3, legendary: 5 };

/**
 * Minutes that upgrades take. Common guns are ready at once, because their pilots may have no other gun to fly with.
 */
const getMinutes = (gunType: Class) => (gunType === "common" ? 0 : 5);

const rifles = Object.fromEntries(
  launchers.map(({ id, cash, gunType, damage, shots, fireRate, size, luck, luckyDamage, text }) => [
    id,
    {
      // All upgrades together make a gun about twice as strong. More would make every toy too easy.
      Damage: grow(damage, damage * 1.5, 120 + cash / 10, getMinutes(gunType)),
      "Fire rate": grow(shots, shots * 1.4, 80 + cash / 15, getMinutes(gunType)),
      "Shot size": grow(size, size * 1.5, 60 + cash / 20, getMinutes(gunType)),
      "Lucky hits": grow(luck, luck + 10, 80 + cash / 15, getMinutes(gunType)),
      "Lucky damage": grow(luckyDamage, luckyDamage + 60, 100 + cash / 12, getMinutes(gunType)),
      ItemInfo: info(id, text, {
        cash,
        // The gold buys the gun itself, so it must be worth at least as much as the gun's price in cash.
        early: Math.ceil(cash / CASH_FOR_GOLD),
        // A new gun is ready at once. Only the two best take time, or a bar of gold.
        time: cash >= 20_000 ? "0H 10M 0S" : AT_ONCE,
        more: {
          equipable: "true",
          gunType,
          maxParts: String(PARTS[gunType]),
          fireRate: String(fireRate),
        },
      }),
    },
  ]),
);

const blade = (id: GoodId, description: string, cash: number, damage: number) => ({
  Damage: grow(damage, damage * 2, 100),
  "Lucky hits": grow(5, 25, 80),
  "Lucky damage": grow(120, 220, 100),
  ItemInfo: info(id, description, {
    cash,
    early: 4,
    more: { equipable: "true", meleeType: "common", maxParts: String(PARTS.common) },
  }),
});

const gadget = (id: GoodId, description: string, cash: number, gold: number, attributes: object) => ({
  ...attributes,
  ItemInfo: info(id, description, { cash, gold, more: { maxCountAllowed: "20" } }),
});

const drone = (damage: number) => ({ Damage: grow(damage, damage * 2, 200), Shots: grow(60, 140, 150) });

const pack = (id: GoodId, value: number, gold: number) => ({
  Amount: fixed(value),
  ItemInfo: info(id, `${value} Cash`, { gold }),
});

const single = (id: GoodId, description: string, offer: Offer) => ({
  ItemInfo: info(id, description, offer),
});

const crate = (kind: keyof typeof CRATE_PRICES): Offer => {
  const [currency, amount] = CRATE_PRICES[kind];
  return { [currency]: amount };
};

const daily = (displayName: string, gold: number, days: number, amount: number, currency: "RC" | "PC") => ({
  ItemInfo: info("dailyPack", `${amount} a day for ${days} days`, {
    gold,
    more: { displayName, days: String(days), amountToGiveEachDay: String(amount), currency },
  }),
});

const catalogue = {
  Rifles: rifles,
  Melee: {
    knife: blade("knife", "Hurts toys that you fly into.", 0, 1),
    bat: blade("bat", "Fluffy, but it hurts toys even more.", 500, 2),
  },
  Gadgets: {
    adrenaline: gadget("adrenaline", "Everything else slows down.", 120, 1, {
      Slowdown: grow(10, 20, 200),
      Time: grow(5, 10, 150),
    }),
    airstrike: gadget("airstrike", "A pelican drops bombs from above.", 150, 1, {
      Damage: grow(10, 20, 250),
      "Lucky hits": grow(5, 25, 150),
      "Lucky damage": grow(120, 220, 150),
    }),
    airstrikeX3: gadget("airstrikeX3", "Three of them, for less.", 400, 2, {}),
    // Costs less than being saved during a flight.
    life: gadget("life", "One more try after a crash.", 80, 1, {}),
    energyDrink: gadget("energyDrink", "Fills up your energy at once.", 0, 2, {}),
    chaserDrone: gadget("chaserDrone", "Flies after the toys.", 180, 1, drone(4)),
    machineGunDrone: gadget("machineGunDrone", "Never stops firing.", 200, 1, drone(3)),
    heavyDrone: gadget("heavyDrone", "Slow and strong.", 220, 1, drone(8)),
  },
  cashPacks: {
    CashPack1: pack("CashPack1", 500, 2),
    CashPack2: pack("CashPack2", 1250, 5),
    CashPack3: pack("CashPack3", 2600, 10),
    CashPack4: pack("CashPack4", 5400, 20),
    CashPack5: pack("CashPack5", 14_000, 50),
  },
  // Gold can't be bought: without a price, the shop shows no card of it.
  goldPacks: {
    GoldPack1: { Amount: fixed(10), ItemInfo: { ...info("GoldPack1", "10 Gold", {}), buildCost: "0,0,1" } },
  },
  consumable: {
    commonCrate: single("commonCrate", "Three surprises.", crate("common")),
    rareCrate: single("rareCrate", "Three better surprises.", crate("rare")),
    legendaryCrate: single("legendaryCrate", "Three of the best.", crate("legendary")),
  },
  nonConsumables: {
    secondPrimaryGunSlot: single("secondPrimaryGunSlot", "Your plane carries two guns.", { gold: 8 }),
    doubleCash: single("doubleCash", "Toys you beat pay double, forever.", { gold: 30 }),
  },
  DailyPacksCash: { dailyCash: daily("Week of Cash", 5, 7, 350, "RC") },
  DailyPacksGold: { dailyGold: daily("Week of Gold", 10, 7, 2, "PC") },
};

export const shop = file("jsonFiles/shop.json", () => JSON.stringify(catalogue));
