export type CrateRarity = "Common" | "Rare" | "Legendary";

/** In the order of their numbers; weapons have the same classes in the shop. */
export const itemRarities = ["common", "rare", "epic", "legendary"] as const;
export type ItemRarity = (typeof itemRarities)[number];

/** Per cent of the things in a crate that are common, rare and epic. The rest is legendary. */
export const shares: Readonly<Record<CrateRarity, readonly [common: number, rare: number, epic: number]>> = {
  Common: [76, 20, 4],
  Rare: [30, 48, 18],
  Legendary: [0, 35, 45],
};

/** A part of a weapon of the same class that the player doesn't have yet. */
export const WEAPON_PART = "WEAPONPART";

/** The first crate of all holds a whole one: it hangs on the plane at once. */
export const FIRST_GUN = "smg4";

/** Of 100 things, those up to this one are so much of that. */
export type LootEntry = readonly [upTo: number, name: string, amount: number];

/** Parts of weapons come last: who has all weapons of a class draws among the things before them. */
export const lootTables: Readonly<Record<ItemRarity, readonly LootEntry[]>> = {
  common: [
    [30, "RegularCurrency", 80],
    [45, "RegularCurrency", 150],
    [55, "airstrike", 1],
    [65, "machineGunDrone", 1],
    [100, WEAPON_PART, 1],
  ],
  rare: [
    [25, "RegularCurrency", 350],
    [40, "PremiumCurrency", 1],
    [50, "heavyDrone", 1],
    [60, "energyDrink", 1],
    [100, WEAPON_PART, 1],
  ],
  epic: [
    [25, "RegularCurrency", 900],
    [50, "PremiumCurrency", 3],
    [100, WEAPON_PART, 1],
  ],
  legendary: [
    [30, "RegularCurrency", 2500],
    [60, "PremiumCurrency", 8],
    [100, WEAPON_PART, 1],
  ],
};
