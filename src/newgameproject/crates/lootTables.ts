export type CrateRarity = "Common" | "Rare" | "Legendary";

/** In the order of their numbers; weapons have the same classes in the shop. */
export const itemRarities = ["common", "rare", "epic", "legendary"] as const;
export type ItemRarity = (typeof itemRarities)[number];

/** Per cent of the things in a crate that are common, rare and epic. The rest is legendary. */
export const shares: Readonly<Record<CrateRarity, readonly [common: number, rare: number, epic: number]>> = {
  Common: [84, 16, 0],
  Rare: [0, 78, 18],
  Legendary: [0, 0, 80],
};

/** A part of a weapon of the same class that the player doesn't have yet. */
export const WEAPON_PART = "WEAPONPART";

/** The first crate of all holds a whole one: it hangs on the plane at once. */
export const FIRST_GUN = "smg4";

/** Of 100 things, those up to this one are so much of that. */
export type LootEntry = readonly [upTo: number, name: string, amount: number];

/**
 * Any three of them are worth clearly more than the crate that they lie in, but little of that is money: else one crate would
 * pay for the next. The best crate holds none at all, since nobody wants to pay gold for gold. Parts of weapons come last: who
 * has all weapons of a class draws among the things before them.
 */
export const lootTables: Readonly<Record<ItemRarity, readonly LootEntry[]>> = {
  common: [
    [15, "RegularCurrency", 200],
    [35, "adrenaline", 2],
    [50, "airstrike", 2],
    [65, "machineGunDrone", 1],
    [100, WEAPON_PART, 1],
  ],
  rare: [
    [10, "RegularCurrency", 600],
    [25, "PremiumCurrency", 2],
    [45, "heavyDrone", 3],
    [60, "energyDrink", 1],
    [100, WEAPON_PART, 1],
  ],
  epic: [
    [25, "heavyDrone", 5],
    [50, "chaserDrone", 7],
    [100, WEAPON_PART, 1],
  ],
  legendary: [
    [30, "heavyDrone", 10],
    [60, "chaserDrone", 12],
    [100, WEAPON_PART, 1],
  ],
};
