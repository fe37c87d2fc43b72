import type { Information } from "../../shop/Information.ts";
import { ItemKind } from "../../shop/ItemKind.ts";
import { itemTable } from "../../shop/itemTable.ts";

const ofKind = (kind: number) => (item: Information) => item.kind === kind;
const isDrone = ({ kind, id }: Information) => kind === ItemKind.GADGET && id.includes("Drone");

/** The categories by which the player finds items when he prepares his plane. */
const categories: Readonly<Record<string, (item: Information) => boolean>> = {
  character: ofKind(ItemKind.CHARACTER),
  rifle: ofKind(ItemKind.RIFLE),
  pistol: ofKind(ItemKind.PISTOL),
  melee: ofKind(ItemKind.MELEE),
  drones: isDrone,
  gadgets: (item) => item.kind === ItemKind.GADGET && !isDrone(item),
};

/** Returns the items in the order of the shop, or none for an unknown category. */
export function getItemsOf(category: string): readonly Information[] {
  const isMember = categories[category];
  return isMember ? [...itemTable.values()].filter(isMember) : [];
}

export const findLongestCategory = (): number =>
  Math.max(...Object.keys(categories).map((category) => getItemsOf(category).length));

export function getCategoryOf(item: Information): string | null {
  return Object.keys(categories).find((category) => categories[category]?.(item)) ?? null;
}
