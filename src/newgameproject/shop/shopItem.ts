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

/** Prices in the order of the currencies. The third one counts only for free items, where it has to be 0, too. */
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
  /** What it costs to reach this level, and how long that takes. */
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
  /** The next two count as soon as they are given, whatever they say. */
  equipable: optional(any, undefined),
  cannotBeUpgraded: optional(any, undefined),
  gunType: optional(text, null),
  meleeType: optional(text, null),
  /** How many parts from crates make up a weapon. */
  maxParts: optional(wholeText(1), 7),
  fireRate: optional(text, "1"),
  /** On how many days a daily pack pays, then how much, and in which currency. */
  days: optional(wholeText(), 0),
  amountToGiveEachDay: optional(wholeText(), 0),
  currency: optional(text, "RC"),
});

export type Level = Shaped<typeof level>;

export interface ShopItem {
  /** The names of the attributes, as players read them. */
  readonly names: readonly string[];
  /** The levels of each attribute, beginning with the first. */
  readonly attributes: readonly (readonly Level[])[];
  readonly info: Shaped<typeof info>;
}

/** Reads an item. Its members are its attributes, and at the end "ItemInfo" with what it costs. */
export const shopItem: Shape<ShopItem> = (value, place) => {
  const infoName = Object.keys(Object(value)).find((name) => name.toLowerCase() === "iteminfo") ?? "ItemInfo";
  const { [infoName]: costs, ...upgradable } = Object(value);
  return {
    names: Object.keys(upgradable),
    attributes: attributes(upgradable, place).map(([, levels]) => levels),
    info: info(costs, `${place}.${infoName}`),
  };
};
