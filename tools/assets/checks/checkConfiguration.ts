/*
 * Compares the configuration files with each other and with the lists of racers, guns, objectives
 * and rewards in the game's code. Tables and world pictures are checked as text first; then the
 * game's own reader parses each JSON file, and members it never touches are collected. Only if all
 * this finds nothing do the checks run that compare files, because they read through the same
 * readers and rely on valid results. Most checks are generators that yield one sentence per
 * mistake, and checkConfiguration gathers these into one list.
 */
import { DEFAULT_RACER, racerNames } from "../../../src/newgameproject/characters/Character.ts";
import {
  type Configuration,
  configurationFiles,
  LEVEL_COUNT,
} from "../../../src/newgameproject/configuration.ts";
import { objectiveTypes } from "../../../src/newgameproject/levels/ObjectiveType.ts";
import { PlayerWeaponPool } from "../../../src/newgameproject/player/guns/PlayerWeaponPool.ts";
import { findReward } from "../../../src/newgameproject/profile/rewardNames.ts";

type Path = keyof Configuration;
/**
 * The type parameter ties the result to the path, so reading "jsonFiles/shop.json" gives the
 * shop's type without a cast.
 */
type Read = <P extends Path>(path: P) => Configuration[P];

/**
 * The number of levels in one world: checkLevelList cuts the list into pieces of this length, and
 * checkWorlds divides LEVEL_COUNT by it.
 */
const SERIES_LENGTH = 4;
/**
 * Matches "2", "0.5", ".5" and "0.5f", but no sign and no point at the end, as in "2.".
 */
const DECIMAL = /^\d*\.?\d+f?$/;

/** What may follow the ";" in each table. */
const tableValues: Readonly<Record<string, RegExp>> = {
  "Configs/GameObjects/Scales.csv": DECIMAL,
  "Configs/exportScales.csv": DECIMAL,
  "Configs/GameObjects/3dDeviations.csv": /^-?\d+,-?\d+$/,
  "Configs/GameObjects/coinRewards.csv": /^\d+$/,
  "Configs/skeletonCollisions.csv": /^true$/,
};

/** Finds mistakes that no single file can show: one sentence for each thing that doesn't fit together. */
function* checkLevelList(read: Read): Generator<string> {
  const levels = read("jsonFiles/levelInfo.json");
  const place = "jsonFiles/levelInfo.json";
  if (levels.length !== LEVEL_COUNT) yield `${place}: It has ${levels.length} levels, not ${LEVEL_COUNT}.`;
  // Missions are text such as "02", so they are compared as numbers: index 1 must hold 2. Only the
  // first misplaced one is told, since a single gap shifts all that follow.
  const misplaced = levels.findIndex(({ Mission }, index) => Number(Mission) !== index + 1);
  if (misplaced !== -1)
    yield `${place}: Mission ${levels[misplaced]?.Mission} is at place ${misplaced + 1}: list the worlds in the order of their numbers.`;
  if (levels[0]?.objective !== "RACE")
    yield `${place}: The first level must be a plain race, because beginners start there.`;
  // With `first` at 4 the series is levels 5 to 8, and each objective type must occur in it at
  // least once. The sentence counts from 1, so it says level 5.
  for (let first = 0; first < levels.length; first += SERIES_LENGTH) {
    const series = levels.slice(first, first + SERIES_LENGTH);
    const missing = objectiveTypes.filter((type) => !series.some(({ objective }) => objective === type));
    if (missing.length > 0) yield `${place}: ${missing} is missing in the series from level ${first + 1} on.`;
  }
  // The keys are level indexes as text and count from "0", unlike the missions, which count from
  // 1.
  const packed = new Set(read("jsonFiles/levelVsPackage.json").levelInfo.map(([index]) => index));
  const unpacked = levels.findIndex((_, index) => !packed.has(String(index)));
  if (unpacked !== -1) yield `jsonFiles/levelVsPackage.json: "${unpacked}" is missing.`;
}

function* checkRacers(read: Read): Generator<string> {
  const priced = read("jsonFiles/Character_Price.json").characterPrice.map(([name]) => name);
  const order = read("jsonFiles/Character_Select_WR.json").carsOrder;
  // The default racer may lack a price, but must still be listed for selection like the others.
  for (const name of racerNames) {
    if (name !== DEFAULT_RACER && !priced.includes(name))
      yield `jsonFiles/Character_Price.json: ${name} has no price.`;
    if (!order.includes(name)) yield `jsonFiles/Character_Select_WR.json: ${name} is missing.`;
  }
  yield* checkRacerNames("jsonFiles/Character_Price.json", priced);
  yield* checkRacerNames("jsonFiles/Character_Select_WR.json", order);
}

/**
 * Goes from the file to the game's racers, the opposite direction of the loop in checkRacers.
 * `indexOf` returns the first place of a name, so a name at 3 and 7 is reported once, at 7.
 */
function* checkRacerNames(path: Path, names: readonly string[]): Generator<string> {
  for (const [index, name] of names.entries()) {
    if (!racerNames.includes(name)) yield `${path}: There is no racer "${name}".`;
    if (names.indexOf(name) < index) yield `${path}: ${name} is listed twice.`;
  }
}

function* checkVehicles(read: Read): Generator<string> {
  const upgraded = read("jsonFiles/upgrades.json").map(([id]) => id);
  const vehicles = read("Configs/BikeInfo.json").bikeInfo.map(({ iap_id }) => iap_id);
  for (const id of vehicles)
    if (!upgraded.includes(id)) yield `jsonFiles/upgrades.json: The vehicle "${id}" is missing.`;
  if (!vehicles.includes("green"))
    yield `Configs/BikeInfo.json: "green" is missing, the vehicle that every player owns.`;
}

function* checkShop(read: Read): Generator<string> {
  const shop = read("jsonFiles/shop.json");
  for (const [id] of shop.find(([category]) => category === "Rifles")?.[1] ?? [])
    if (!PlayerWeaponPool.getGun(id)) yield `jsonFiles/shop.json: PlayerWeaponPool.ts has no gun "${id}".`;
  // Ids from all categories together, because ranks and rewards name an item without its category.
  const items = new Set(shop.flatMap(([, category]) => category.map(([id]) => id)));
  // Nested so that it shares `items`: a reward is either the id of a shop item or a name that
  // findReward knows.
  function* checkRewards(path: Path, rewards: readonly (readonly [name: string, amount: string])[]) {
    for (const [name] of rewards)
      if (!items.has(name) && !findReward(name)) yield `${path}: There is no reward "${name}".`;
  }
  const ranks = read("jsonFiles/ranks.json");
  // The first rank is compared with -1, so it may need 0 experience. Each later one must need
  // strictly more than the one before; an equal number is a mistake too.
  for (const [index, { Name, XP }] of ranks.entries())
    if (XP <= (ranks[index - 1]?.XP ?? -1))
      yield `jsonFiles/ranks.json: "${Name}" must need more experience than the rank before.`;
  for (const { Unlocks, Rewards } of ranks) {
    for (const id of Unlocks)
      if (!items.has(id)) yield `jsonFiles/ranks.json: The shop has no "${id}" to unlock.`;
    yield* checkRewards("jsonFiles/ranks.json", Rewards);
  }
  for (const sets of read("jsonFiles/dailyRewards.json"))
    for (const [, rewards] of sets) yield* checkRewards("jsonFiles/dailyRewards.json", rewards);
}

function* checkMissions(read: Read): Generator<string> {
  for (const [index, missions] of read("jsonFiles/sideMission.json").entries()) {
    const place = `jsonFiles/sideMission.json: Area ${index + 1}`;
    if (missions.length < 3) yield `${place} needs at least three missions.`;
    for (const [name, { Waves, Timer }] of missions)
      if (Waves.length !== Timer.length) yield `${place}: "${name}" needs as many timers as waves.`;
  }
}

function* checkTables(readText: (path: string) => string | null): Generator<string> {
  for (const [path, pattern] of Object.entries(tableValues)) {
    const text = readText(path);
    if (text === null) yield `${path}: The game needs this file.`;
    for (const line of text?.split("\n") ?? []) {
      // Comment lines and lines without ";" give undefined and are passed over. "vfxScale;0.5"
      // gives "0.5", and "vfxScale;" gives an empty text, which none of the patterns accepts.
      const value = line.startsWith("//") ? undefined : line.split(";")[1];
      if (value !== undefined && !pattern.test(value)) yield `${path}: "${line}" has no valid value.`;
    }
  }
}

/** Finds worlds without a source. Races take their pictures from their world. */
function* checkWorlds(readText: (path: string) => string | null): Generator<string> {
  for (let world = 1; world <= LEVEL_COUNT / SERIES_LENGTH; world++)
    if (readText(`Images/levelPackage/level${world}/package.atlas`) === null)
      yield `art/worlds: No source paints the world with the number ${world}.`;
}

/** Members that are only notes for people who read the file. */
const UNUSED = ["musicPath", "levelSelectAttachment"];

/**
 * Finds members that the game doesn't read. It ignores unknown members, so a misspelt optional one would go unnoticed.
 */
function findUnreadMembers(path: Path, text: string): string[] {
  const unread: Set<string>[] = [];
  // The reviver runs from the innermost values outwards, so nested objects are already watched
  // when their parent is wrapped. Arrays stay plain, but the objects in them are watched.
  const watched = JSON.parse(text, (_, value) => {
    if (typeof value !== "object" || value === null || Array.isArray(value)) return value;
    const names = new Set(Object.keys(value));
    unread.push(names);
    return new Proxy(value, {
      get(target, name) {
        // Any read strikes the name off, also one through destructuring or Object.entries. What
        // stays in the set was never asked for.
        names.delete(String(name));
        return target[name];
      },
    });
  });
  // The result is dropped: the reader runs only for the reads it makes on the watched objects.
  configurationFiles[path](watched, path);
  // One set for all objects, so a member misspelt in every rank is told once and not once per
  // rank.
  const names = new Set(unread.flatMap((left) => [...left]));
  return [...names].filter((name) => !UNUSED.includes(name));
}

/** Finds everything in the configuration that the game couldn't use, within a file or between two. */
export function checkConfiguration(readText: (path: string) => string | null): string[] {
  const mistakes = [...checkTables(readText), ...checkWorlds(readText)];
  const read: Read = (path) => {
    const text = readText(path);
    if (text === null) throw new Error(`${path}: The game needs this file.`);
    return configurationFiles[path](JSON.parse(text), path);
  };
  for (const path of Object.keys(configurationFiles) as Path[]) {
    try {
      // Comes first, so that a missing or rejected file goes straight to the catch and isn't
      // searched for unread members.
      read(path);
      // The game reads only a part of the shop's items when it starts.
      const unread = path === "jsonFiles/shop.json" ? [] : findUnreadMembers(path, readText(path) ?? "");
      for (const name of unread)
        mistakes.push(`${path}: The game doesn't read "${name}" here: is it misspelt?`);
    } catch (error) {
      const message = error instanceof Error ? error.message : String(error);
      // The error thrown in `read` already begins with the path. One from JSON.parse doesn't, so
      // it gets the path here.
      mistakes.push(message.startsWith(path) ? message : `${path}: ${message}`);
    }
  }
  // The checks below call `read` outside the try, so a file that can't be read would throw out of
  // this function instead of adding a sentence.
  if (mistakes.length > 0) return mistakes;
  return [checkLevelList, checkRacers, checkVehicles, checkShop, checkMissions].flatMap((check) => [
    ...check(read),
  ]);
}
