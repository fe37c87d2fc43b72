export type CrateRarity = "Common" | "Rare" | "Legendary";

/** From the most common to the rarest. Weapons have the same classes in the shop. */
export const itemRarities = ["common", "rare", "epic", "legendary"] as const;
export type ItemRarity = (typeof itemRarities)[number];

/** How many per cent of the things in a crate are common, rare and epic. The rest is legendary. */
export const shares: Readonly<Record<CrateRarity, readonly [common: number, rare: number, epic: number]>> = {
  Common: [84, 16, 0],
  Rare: [0, 78, 18],
  Legendary: [0, 0, 80],
};

/** Stands for a part of a weapon of the same class that the player doesn't own yet. */
export const WEAPON_PART = "WEAPONPART";

/** The player's first crate holds all parts of this gun, which goes onto the plane at once. */
export const FIRST_GUN = "smg4";

/** A thing that is given for random numbers up to `upTo`, and how many of it. The numbers go up to 100. */
export type LootEntry = readonly [upTo: number, name: string, amount: number];

/**
 * Any three things are clearly worth more than their crate, but little of that is money, or one crate would pay for the
 * next. The best crate holds no money, because players don't want to pay gold for gold. Parts of weapons come last. A
 * player who has all weapons of a class gets one of the things before them.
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
