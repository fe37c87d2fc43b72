import { entries, list, record, type Shape, text } from "../../platform/files/shapes.ts";

/** The values of each attribute, from its first level on. */
export type ShopItem = readonly (readonly string[])[];

const attributes = entries(list(record({ value: text }), 1));

/** An item's members are its attributes, and at the end "ItemInfo" with what it costs. */
export const shopItem: Shape<ShopItem> = (value, place) => {
  const { ItemInfo: _, ...members } = Object(value);
  return attributes(members, place).map(([, levels]) => levels.map((level) => level.value));
};
