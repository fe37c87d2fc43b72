import { file } from "../workshop.ts";
import { CRATE_PRICES } from "./cratePrices.ts";
import { GOODS, type GoodId } from "./goods/goods.ts";

// What the shop sells, and what the player's ranks bring. A won mission of a minute brings 10,000 to 15,000 points of
// experience at first, and 45,000 to 60,000 in the last areas; a lost one half as much, and a lost duel next to nothing.
// Toy Storm and Egg Rescue bring 20,000 to 60,000. So a rank takes one to three flights at first, and four to seven in the
// end, by how well the player flies. A thousand points come with 17 cash, or with less on missions, which pay for being won;
// a rank's own cash pays for about half of the next gun. Gold comes from ranks, crates, bosses and daily rewards, and one
// bar is worth 250 cash.

const AT_ONCE = "0H 0M 0S";

interface Offer {
  readonly gold?: number;
  readonly cash?: number;
  /** Gold for which it can be had before its rank. */
  readonly early?: number;
  readonly time?: string;
  readonly more?: Readonly<Record<string, string>>;
}

const nameOf = (id: string) => (id in GOODS ? GOODS[id as GoodId].name : id);

function info(
  id: string,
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
 * Levels of one attribute, evenly from its first value to its last. Each costs half as much again as the one before, and
 * the last two may take some minutes, and twice as many.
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

type Class = "common" | "rare" | "epic" | "legendary";

interface Launcher {
  readonly rank: number;
  readonly cash: number;
  readonly gunType: Class;
  readonly damage: number;
  readonly shots: number;
  readonly fireRate: number;
  /** Of its shots, up to 0.65: upgrades make it half as large again. */
  readonly size: number;
  /** So many of a hundred shots do so many hundredths of its damage. */
  readonly luck: number;
  readonly luckyDamage: number;
  readonly text: string;
}

/** In the order of their prices: whoever looks further to the right sees something better. */
const launchers: Readonly<Record<string, Launcher>> = {
  smg1: {
    rank: 1,
    cash: 100,
    gunType: "common",
    damage: 1,
    shots: 120,
    fireRate: 1,
    size: 0.3,
    luck: 5,
    luckyDamage: 120,
    text: "Peas, one after the other.",
  },
  pistol: {
    rank: 1,
    cash: 250,
    gunType: "common",
    damage: 1.3,
    shots: 100,
    fireRate: 0.9,
    size: 0.3,
    luck: 15,
    luckyDamage: 140,
    text: "Pop! The string stays behind.",
  },
  smg4: {
    rank: 2,
    cash: 400,
    gunType: "common",
    damage: 1.5,
    shots: 140,
    fireRate: 1,
    size: 0.5,
    luck: 5,
    luckyDamage: 120,
    text: "Bubbles that burst loudly.",
  },
  shotGun5: {
    rank: 2,
    cash: 700,
    gunType: "common",
    damage: 2,
    shots: 60,
    fireRate: 0.8,
    size: 0.55,
    luck: 8,
    luckyDamage: 130,
    text: "A cloud of confetti for whoever comes close.",
  },
  machineGun5: {
    rank: 3,
    cash: 1000,
    gunType: "rare",
    damage: 2.2,
    shots: 240,
    fireRate: 1.2,
    size: 0.3,
    luck: 10,
    luckyDamage: 120,
    text: "Popcorn, as fast as it pops.",
  },
  wideGun: {
    rank: 3,
    cash: 1400,
    gunType: "rare",
    damage: 2.4,
    shots: 120,
    fireRate: 1.2,
    size: 0.4,
    luck: 8,
    luckyDamage: 130,
    text: "Three stars side by side.",
  },
  fireGun: {
    rank: 4,
    cash: 1900,
    gunType: "rare",
    damage: 3,
    shots: 160,
    fireRate: 1.1,
    size: 0.6,
    luck: 5,
    luckyDamage: 120,
    text: "Hot pepper: hold the trigger.",
  },
  hammerGun: {
    rank: 4,
    cash: 2500,
    gunType: "rare",
    damage: 4.2,
    shots: 50,
    fireRate: 0.8,
    size: 0.6,
    luck: 12,
    luckyDamage: 160,
    text: "Hammers on springs. Boing!",
  },
  homingGun: {
    rank: 5,
    cash: 3300,
    gunType: "epic",
    damage: 4,
    shots: 110,
    fireRate: 1,
    size: 0.3,
    luck: 10,
    luckyDamage: 130,
    text: "The bees know the way.",
  },
  laserGun: {
    rank: 5,
    cash: 4200,
    gunType: "epic",
    damage: 4.4,
    shots: 130,
    fireRate: 1,
    size: 0.4,
    luck: 5,
    luckyDamage: 140,
    text: "A ray of sunshine that goes through everything.",
  },
  plasmaGun: {
    rank: 6,
    cash: 5400,
    gunType: "epic",
    damage: 5,
    shots: 120,
    fireRate: 1,
    size: 0.5,
    luck: 12,
    luckyDamage: 130,
    text: "Jelly that sticks.",
  },
  thunderGun: {
    rank: 6,
    cash: 6800,
    gunType: "epic",
    damage: 5.6,
    shots: 150,
    fireRate: 1,
    size: 0.5,
    luck: 15,
    luckyDamage: 140,
    text: "A thunderstorm in a horn.",
  },
  rocketLauncher1: {
    rank: 7,
    cash: 8500,
    gunType: "epic",
    damage: 7.6,
    shots: 70,
    fireRate: 0.8,
    size: 0.55,
    luck: 10,
    luckyDamage: 160,
    text: "Fireworks for tough tin.",
  },
  grenadeLauncher: {
    rank: 7,
    cash: 10_500,
    gunType: "epic",
    damage: 8.6,
    shots: 60,
    fireRate: 0.8,
    size: 0.6,
    luck: 10,
    luckyDamage: 160,
    text: "Melons, in a high bow.",
  },
  alienGun: {
    rank: 8,
    cash: 13_000,
    gunType: "legendary",
    damage: 7.6,
    shots: 130,
    fireRate: 1,
    size: 0.5,
    luck: 15,
    luckyDamage: 150,
    text: "Visitors have left it lying about.",
  },
  weaponX: {
    rank: 8,
    cash: 16_000,
    gunType: "legendary",
    damage: 8,
    shots: 160,
    fireRate: 1.1,
    size: 0.5,
    luck: 20,
    luckyDamage: 140,
    text: "Nobody knows what comes out next.",
  },
  bouncyGun: {
    rank: 9,
    cash: 20_000,
    gunType: "legendary",
    damage: 9.4,
    shots: 100,
    fireRate: 1,
    size: 0.6,
    luck: 12,
    luckyDamage: 160,
    text: "Its balls don't stop at the first toy.",
  },
  nuclearBlaster: {
    rank: 9,
    cash: 25_000,
    gunType: "legendary",
    damage: 12,
    shots: 60,
    fireRate: 0.9,
    size: 0.65,
    luck: 15,
    luckyDamage: 180,
    text: "The sun rises where it hits.",
  },
};

/** Crates hold a small gun whole, and of a better one a part that is worth the crate. */
const PARTS: Readonly<Record<Class, number>> = { common: 1, rare: 2, epic: 3, legendary: 5 };

/** Whoever flies with his first guns has no other one to fly with meanwhile. */
const getMinutes = (gunType: Class) => (gunType === "common" ? 0 : 5);

const rifles = Object.fromEntries(
  Object.entries(launchers).map(
    ([id, { rank, cash, gunType, damage, shots, fireRate, size, luck, luckyDamage, text }]) => [
      id,
      {
        // All together, they make a gun a good two times as strong: more would leave no toy anything to do.
        Damage: grow(damage, damage * 1.5, 120 + cash / 10, getMinutes(gunType)),
        "Fire rate": grow(shots, shots * 1.4, 80 + cash / 15, getMinutes(gunType)),
        "Shot size": grow(size, size * 1.5, 60 + cash / 20, getMinutes(gunType)),
        "Lucky hits": grow(luck, luck + 10, 80 + cash / 15, getMinutes(gunType)),
        "Lucky damage": grow(luckyDamage, luckyDamage + 60, 100 + cash / 12, getMinutes(gunType)),
        ItemInfo: info(id, text, {
          cash,
          // Nobody skips all ranks for a few days' gold.
          early: rank ** 2,
          // A new gun is there at once. Only the two best are worth a wait, or a bar of gold.
          time: cash >= 20_000 ? "0H 10M 0S" : AT_ONCE,
          more: {
            equipable: "true",
            gunType,
            maxParts: String(PARTS[gunType]),
            fireRate: String(fireRate),
          },
        }),
      },
    ],
  ),
);

const blade = (id: string, description: string, cash: number, damage: number) => ({
  Damage: grow(damage, damage * 2, 100),
  "Lucky hits": grow(5, 25, 80),
  "Lucky damage": grow(120, 220, 100),
  ItemInfo: info(id, description, {
    cash,
    early: 4,
    more: { equipable: "true", meleeType: "common", maxParts: String(PARTS.common) },
  }),
});

const gadget = (id: string, description: string, cash: number, gold: number, attributes: object) => ({
  ...attributes,
  ItemInfo: info(id, description, { cash, gold, more: { maxCountAllowed: "20" } }),
});

const drone = (damage: number) => ({ Damage: grow(damage, damage * 2, 200), Shots: grow(60, 140, 150) });

const pack = (id: string, value: number, gold: number) => ({
  Amount: fixed(value),
  ItemInfo: info(id, `${value} Cash`, { gold }),
});

const single = (id: string, description: string, offer: Offer) => ({
  ItemInfo: info(id, description, offer),
});

const crate = (kind: keyof typeof CRATE_PRICES): Offer => {
  const [currency, amount] = CRATE_PRICES[kind];
  return { [currency]: amount };
};

const daily = (displayName: string, gold: number, days: number, amount: number, currency: "RC" | "PC") => ({
  ItemInfo: info("dailyPack", `${amount} on each of ${days} days`, {
    gold,
    more: { displayName, days: String(days), amountToGiveEachDay: String(amount), currency },
  }),
});

const catalogue = {
  Rifles: rifles,
  Melee: {
    knife: blade("knife", "A spare propeller for toys that you run into.", 0, 1),
    bat: blade("bat", "Fluffy, but toys feel it when you run into them.", 500, 2),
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
    // Cheaper than to be saved in the air.
    life: gadget("life", "One more try in the air.", 80, 1, {}),
    energyDrink: gadget("energyDrink", "Fills your tank at once.", 0, 2, {}),
    chaserDrone: gadget("chaserDrone", "Flies after the toys.", 180, 1, drone(4)),
    machineGunDrone: gadget("machineGunDrone", "Rattles all the time.", 200, 1, drone(3)),
    heavyDrone: gadget("heavyDrone", "Slow and strong.", 220, 1, drone(8)),
  },
  cashPacks: {
    CashPack1: pack("CashPack1", 600, 2),
    CashPack2: pack("CashPack2", 1600, 5),
    CashPack3: pack("CashPack3", 3400, 10),
    CashPack4: pack("CashPack4", 7200, 20),
    CashPack5: pack("CashPack5", 20_000, 50),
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
    doubleCash: single("doubleCash", "Beaten toys pay twice, for ever.", { gold: 30 }),
  },
  DailyPacksCash: { dailyCash: daily("A week of cash", 5, 7, 350, "RC") },
  DailyPacksGold: { dailyGold: daily("A week of gold", 10, 7, 2, "PC") },
};

export const shop = file("jsonFiles/shop.json", () => JSON.stringify(catalogue));

/** Name, experience from the rank before, and rewards. Launchers come with the ranks that are named above. */
const ranks: readonly (readonly [name: string, xp: number, rewards: Readonly<Record<string, number>>])[] = [
  ["Rookie", 0, {}],
  ["Sunday Flyer", 5000, { RegularCurrency: 300, PremiumCurrency: 3 }],
  ["Apprentice", 25_000, { RegularCurrency: 800, Airstrike: 2 }],
  ["Wingman", 45_000, { RegularCurrency: 1500, rareCrate: 1 }],
  ["Loop Artist", 65_000, { RegularCurrency: 2100, PremiumCurrency: 5, HeavyDrone: 2 }],
  ["Sky Fox", 85_000, { RegularCurrency: 3000, legendaryCrate: 1 }],
  ["Ace", 110_000, { RegularCurrency: 4700, PremiumCurrency: 8, EnergyDrink: 2 }],
  ["Champion", 140_000, { RegularCurrency: 6400, PremiumCurrency: 10 }],
  ["Master", 185_000, { RegularCurrency: 8800, ChaserDrone: 3, Airstrike: 3 }],
  ["Legend", 230_000, { RegularCurrency: 11_500, PremiumCurrency: 20, legendaryCrate: 1 }],
];

const texts = (amounts: Readonly<Record<string, number>>) =>
  Object.fromEntries(Object.entries(amounts).map(([name, amount]) => [name, String(amount)]));

export const rankList = file("jsonFiles/ranks.json", () =>
  JSON.stringify(
    {
      ranks: ranks.map(([Name, xp, rewards], index) => ({
        Name,
        XP: String(xp),
        Rewards: texts(rewards),
        Unlocks: Object.keys(launchers).filter((id) => launchers[id]?.rank === index + 1),
      })),
    },
    null,
    2,
  ),
);

/** One day after the other. On the last one there is a launcher; who has it already gets one of three boxes. */
const days: readonly Readonly<Record<string, Readonly<Record<string, number>>>>[] = [
  { Rewards: { RegularCurrency: 250 } },
  { Rewards: { EnergyDrink: 1 } },
  { Rewards: { Airstrike: 2 } },
  { Rewards: { PremiumCurrency: 3, commonCrate: 1 } },
  { Rewards: { RegularCurrency: 500, HeavyDrone: 1 } },
  { Rewards: { rareCrate: 1 } },
  {
    Rewards0: { grenadeLauncher: 1 },
    Rewards1: { PremiumCurrency: 8, rareCrate: 1 },
    Rewards2: { RegularCurrency: 1500, ChaserDrone: 2, Airstrike: 2 },
    Rewards3: { legendaryCrate: 1 },
  },
];

export const dailyRewards = file("jsonFiles/dailyRewards.json", () =>
  JSON.stringify({
    days: days.map((sets) =>
      Object.fromEntries(Object.entries(sets).map(([name, rewards]) => [name, texts(rewards)])),
    ),
  }),
);
