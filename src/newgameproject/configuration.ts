import { attempt } from "../platform/attempt.ts";
import { forgiving } from "../platform/files/looseShapes.ts";
import {
  entries,
  list,
  matching,
  number,
  optional,
  record,
  type Shape,
  type Shaped,
  text,
  tuple,
  whole,
  wholeText,
} from "../platform/files/shapes.ts";
import { TextFileIO } from "../platform/files/TextFileIO.ts";
import { objectiveTypes } from "./levels/ObjectiveType.ts";
import { shopItem } from "./shop/shopItem.ts";

export const LEVEL_COUNT = 40;

const price = whole(0);

const decimalText: Shape<number> = (value, place) =>
  Number(matching(/^-?\d+(\.\d+)?$/, "a number in quotes")(value, place));

const numbersText: Shape<number[]> = (value, place) =>
  matching(/^-?\d+(,-?\d+)*$/, 'numbers like "3,4,5"')(value, place)
    .split(",")
    .map(Number);

/** Reads an object's first member, whatever its name. */
function firstMember<T>(shape: Shape<T>): Shape<T> {
  return (value, place) => {
    const [name = "0", member] = Object.entries(Object(value))[0] ?? [];
    return shape(member, `${place}.${name}`);
  };
}

const objective: Shape<(typeof objectiveTypes)[number]> = (value, place) => {
  const type = objectiveTypes.find((candidate) => candidate === String(value).toUpperCase());
  if (type) return type;
  throw new Error(`${place} must be one of ${objectiveTypes.join(", ")}, but is ${JSON.stringify(value)}.`);
};

/** The entry of a level. Its area and mission are also the names of the folders that hold its file. */
const level = record({
  name: text,
  displayName: text,
  area: matching(/^\d+$/, "digits in quotes"),
  Mission: matching(/^\d\d$/, "two digits in quotes"),
  objective: optional(objective, "TAKEDOWN"),
});

const rewards = entries(matching(/^\d+$/, "an amount in quotes"));

const rank = record({
  Name: text,
  /** The experience that the player needs to get here from the rank before. */
  XP: wholeText(),
  Rewards: optional(rewards, []),
  Unlocks: optional(list(text), []),
});

const sideMission = record({
  Waves: numbersText,
  /** The time limits in seconds. -999 means no limit. */
  Timer: numbersText,
  hpMultiplier: decimalText,
  xpMultiplier: decimalText,
  cashMultiplier: decimalText,
  cash: wholeText(),
  gold: wholeText(),
  staminaCost: wholeText(),
  riflePower: optional(decimalText, 0),
  pistolPower: optional(decimalText, 0),
  meleePower: optional(decimalText, 0),
});

const vehicle = record({
  iap_id: text,
  name: text,
  asset_id: text,
  price: matching(/^\d+-\d+$/, 'two prices like "0-500"'),
  scale: optional(decimalText, 1),
});

export type VehicleRecord = Shaped<typeof vehicle>;

const levelPrices = list(record({ cost: price, value: number(0) }), 5);

/** The prices and effects of upgrades for a vehicle. */
const upgrades = record({
  speed: levelPrices,
  handling: levelPrices,
  acceleration: levelPrices,
  boost: levelPrices,
});

const levelNumbers = matching(/^\d+(-\d+)*$/, 'levels like "4-5-6"');

/** The prices of boosters, and the levels for which they are valid. */
const boosterCosts: Shape<{ levels: number[]; costs: [name: string, price: number][] }[]> = (value, place) =>
  entries(entries(price))(value, place).map(([levels, costs]) => ({
    levels: levelNumbers(levels, `A name in ${place}`).split("-").map(Number),
    costs,
  }));

const names: Shape<string[]> = (value, place) =>
  text(value, place)
    .split(",")
    .map((name) => name.trim());

const weapons = entries(number(0));

/** What a mode gives to the player. */
const armory = record({
  primaryGun: weapons,
  pistolGun: weapons,
  melee: weapons,
  priceMultipliers: entries(decimalText),
  defaultLives: wholeText(),
});

/** Menu actions by their types, in the order in which they run. */
const actions = optional(entries(text), []);

/** What a click does on a button that has several states, for each of them. */
const buttonStates = entries(record({ on: actions, off: actions, checkCondition: optional(text, null) }));

const shopCatalogue = entries(entries(shopItem));

const files = {
  "Configs/BikeInfo.json": record({ bikeInfo: list(vehicle) }),
  "Configs/BoosterCost.json": boosterCosts,
  /** What the player gets for watching an advert. */
  "Configs/adConfig.json": entries(whole(1)),
  "jsonFiles/Character_Price.json": record({ characterPrice: list(tuple(text, wholeText())) }),
  "jsonFiles/Character_Select_WR.json": record({ carsOrder: names }),
  "jsonFiles/armoriesInDifferentModes.json": entries(armory),
  "jsonFiles/confirmButton.json": buttonStates,
  "jsonFiles/equipButton.json": buttonStates,
  /** For each day a set of gifts, or several sets to choose from. */
  "jsonFiles/dailyRewards.json": firstMember(list(entries(rewards), 7)),
  "jsonFiles/levelInfo.json": firstMember(list(level, 1)),
  /** The level with which each series begins, from the second series on. */
  "jsonFiles/levelSplit.json": list(matching(/^\d+-\d+$/, 'an area and a mission like "01-5"')),
  "jsonFiles/levelVsPackage.json": record({ levelInfo: entries(record({ package: whole(0) })) }),
  "jsonFiles/purchaseAndUnlockCharacter.json": buttonStates,
  "jsonFiles/ranks.json": firstMember(list(rank, 1)),
  /** What a click on an item's card does, by the kind of item. */
  "jsonFiles/scrollingButton.json": entries(entries(text)),
  "jsonFiles/shop.json": shopCatalogue,
  "jsonFiles/sideMission.json": firstMember(list(entries(sideMission), 10)),
  "jsonFiles/upgradeButton.json": buttonStates,
  "jsonFiles/upgrades.json": entries(upgrades),
};

/** The content of each configuration file, as the game gets it. */
export type Configuration = { readonly [Path in keyof typeof files]: Shaped<(typeof files)[Path]> };

export type ButtonStateActions = Shaped<typeof buttonStates>[number][1];

export const configurationFiles: { readonly [Path in keyof Configuration]: Shape<Configuration[Path]> } =
  files;

/** Reads what a button does in each of its states. Maps may use files of their own for this. */
export const readButtonStates = (path: string) => readFile(path, buttonStates);

/** Reads offers for one region. Most games have no such file. */
export const readRegionalShop = () => readFile("jsonFiles/shopIndia.json", shopCatalogue);

/** Reads the vehicles. If one entry is damaged, the player still gets all others. */
export function readVehicles(): VehicleRecord[] {
  const file = readFile("Configs/BikeInfo.json", record({ bikeInfo: list(forgiving(vehicle, null)) }));
  return file?.bikeInfo.filter((entry) => entry !== null) ?? [];
}

/** Reads the upgrades, by the names of the vehicles. */
export function readUpgrades(): [vehicle: string, upgrades: Shaped<typeof upgrades>][] {
  const file = readFile("jsonFiles/upgrades.json", entries(forgiving(upgrades, null)));
  return file?.flatMap(([name, levels]) => (levels ? [[name, levels]] : [])) ?? [];
}

export const readConfiguration = <Path extends keyof Configuration>(path: Path): Configuration[Path] | null =>
  readFile(path, configurationFiles[path]);

/** Returns null if the file is missing or damaged. A damaged file is logged, and the game goes on without it. */
function readFile<Content>(path: string, shape: Shape<Content>): Content | null {
  const content = TextFileIO.readText(path);
  if (content === null) return null;
  return attempt(`Configuration file ${path}`, () => shape(JSON.parse(content), path));
}
