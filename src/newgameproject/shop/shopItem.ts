import { members } from "../../platform/files/looseShapes.ts";
import {
  entries,
  list,
  matching,
  optional,
  type Shape,
  type Shaped,
  text,
  wholeText,
} from "../../platform/files/shapes.ts";
import { parseDuration } from "./TimeTextFormatter.ts";

/** In the order of the currencies; the third counts only for what is free: there it is 0, too. */
export type Cost = readonly [gold: number, cash: number, third: number];

const cost: Shape<Cost> = (value, place) => {
  const amounts = matching(/^-?[\d.]+,-?[\d.]+,-?[\d.]+$/, 'three prices like "0,500,0"')(value, place);
  const [gold = 0, cash = 0, third = 0] = amounts.split(",").map(Number);
  return [gold, cash, third];
};

const duration: Shape<number> = (value, place) =>
  parseDuration(matching(/^\s*(\d+D)?\s*\d+H\s*\d+M\s*\d+S\s*$/, 'a time like "1D 2H 0M 30S"')(value, place));

const level = members({
  /** What the attribute is at this level. */
  value: text,
  /** What it costs to get here, and how long that takes. */
  upgradeCost: cost,
  buildTime: duration,
  buildTimeInMilliSecondsGold: optional(duration, null),
});
const attributes = entries(list(level, 1));

const any: Shape<unknown> = (value) => value;
const info = members({
  displayName: optional(text, ""),
  description: optional(text, "No description"),
  unlockCost: cost,
  buildCost: cost,
  purchaseBuildTime: duration,
  purchaseBuildTimeGold: optional(duration, null),
  unlockBuildTime: duration,
  maxCountAllowed: optional(wholeText(), 9_999_999),
  /** These two count as soon as they are there. */
  equipable: optional(any, undefined),
  cannotBeUpgraded: optional(any, undefined),
  gunType: optional(text, null),
  meleeType: optional(text, null),
  /** So many parts from crates make up a weapon. */
  maxParts: optional(wholeText(1), 7),
  fireRate: optional(text, "1"),
  /** Daily packs pay an amount of a currency on so many days. */
  days: optional(wholeText(), 0),
  amountToGiveEachDay: optional(wholeText(), 0),
  currency: optional(text, "RC"),
});

export type Level = Shaped<typeof level>;

export interface ShopItem {
  /** How the player reads the attributes. */
  readonly names: readonly string[];
  /** The levels of each attribute, from the first on. */
  readonly attributes: readonly (readonly Level[])[];
  readonly info: Shaped<typeof info>;
}

/** An item's members are its attributes, and at the end "ItemInfo" with what it costs. */
export const shopItem: Shape<ShopItem> = (value, place) => {
  const infoName = Object.keys(Object(value)).find((name) => name.toLowerCase() === "iteminfo") ?? "ItemInfo";
  const { [infoName]: costs, ...upgradable } = Object(value);
  return {
    names: Object.keys(upgradable),
    attributes: attributes(upgradable, place).map(([, levels]) => levels),
    info: info(costs, `${place}.${infoName}`),
  };
};
