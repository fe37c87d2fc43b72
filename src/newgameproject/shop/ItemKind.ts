/**
 * Sorts the shop's items into numbered kinds. A category name from the shop's file goes in, and
 * one of these numbers comes out, with OTHER for a name that fits nothing.
 */
export const ItemKind = {
  CHARACTER: 0,
  RIFLE: 1,
  GOLD_PACK: 2,
  CASH_PACK: 3,
  CONSUMABLE: 4,
  UTILITY: 5,
  COMBO_PACK: 6,
  PISTOL: 7,
  MELEE: 8,
  GADGET: 9,
  NON_CONSUMABLE: 10,
  DAILY_CASH: 11,
  DAILY_GOLD: 12,
  DAILY_DEAL: 13,
  WEEKLY_DEAL: 14,
  OTHER: -999,
} as const;

/** Categories of the shop's file by their whole name, in small letters. */
const kinds: Readonly<Record<string, number>> = {
  pistols: ItemKind.PISTOL,
  rifles: ItemKind.RIFLE,
  character: ItemKind.CHARACTER,
  melee: ItemKind.MELEE,
  gadgets: ItemKind.GADGET,
  cashpacks: ItemKind.CASH_PACK,
  goldpacks: ItemKind.GOLD_PACK,
  consumable: ItemKind.CONSUMABLE,
  utilities: ItemKind.UTILITY,
  combopacks: ItemKind.COMBO_PACK,
  nonconsumables: ItemKind.NON_CONSUMABLE,
};
/** Categories that the file has several of, by a part of their name. */
const partialKinds: readonly (readonly [part: string, kind: number])[] = [
  ["DailyPacksCash", ItemKind.DAILY_CASH],
  ["DailyPacksGold", ItemKind.DAILY_GOLD],
  ["DailyDeals", ItemKind.DAILY_DEAL],
  ["WeeklyDeals", ItemKind.WEEKLY_DEAL],
];

/**
 * Whole names match in any case, partial names only in their exact case: "RIFLES" gives 1,
 * "DailyDeals2" gives 13, but "dailydeals" gives -999.
 */
export function getCategoryKind(category: string): number {
  const partial = partialKinds.find(([part]) => category.includes(part));
  // CHARACTER is 0, so this needs ?? and not ||, which would turn "character" into OTHER.
  return kinds[category.toLowerCase()] ?? partial?.[1] ?? ItemKind.OTHER;
}

export const isWeaponKind = (kind: number) =>
  kind === ItemKind.RIFLE || kind === ItemKind.PISTOL || kind === ItemKind.MELEE;
