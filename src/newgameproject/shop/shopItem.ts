import { entries, list, matching, optional, record, type Shape, text } from "../../platform/shapes.ts";

/** One level of an attribute that can be upgraded. */
const attributeLevel = record({ value: text });

const itemInfo = record({
  fireRate: optional(matching(/^\d+(\.\d+)?$/, "a number in quotes"), "1"),
});

export interface ShopItem {
  /** The values of each attribute, from its first level on. */
  readonly attributes: readonly (readonly string[])[];
  /** How fast a weapon is; 1 for everything else. */
  readonly fireRate: number;
}

/** An item's members are its attributes, and at the end what holds for the item as a whole. */
export const shopItem: Shape<ShopItem> = (value, place) => {
  const { ItemInfo, ...attributes } = Object(value);
  return {
    attributes: entries(list(attributeLevel, 1))(attributes, place).map(([, levels]) =>
      levels.map((level) => level.value),
    ),
    fireRate: Number(itemInfo(ItemInfo, `${place}.ItemInfo`).fireRate),
  };
};
