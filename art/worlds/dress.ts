import { mistake } from "../../tools/assets/mistake.ts";
import { item } from "../paint/maths.ts";
import { type Decoration, PIXELS_PER_HALF_ROAD, picturesOf, type Side } from "./Decoration.ts";
import { HALF_ROAD } from "./ground.ts";
import { folderOf, type Place, type Row, type World } from "./World.ts";
import { REFLECTION } from "./water.ts";

/** Bends with at least this curve have signs. */
const SHARP_BEND = 25;
const SIGN_EVERY = 6;
/** How many segments before the landmark no thing higher than `TALL` (in units) may hide it. */
const CLEARING = 16;
const TALL = 250;
/** Within this many segments of the landmark, there is no second thing of its kind. */
const ALONE = 30;
/** How many tiles of ground there are on each side of the road, and the width of a tile in half road widths. */
const GROUND_TILES = { groundTextureIterations: "6", textureScale: "3" };

/** A rule in the "deco" part of a level file. */
interface Rule {
  readonly specific: {
    readonly images: readonly string[];
    readonly segments: string;
    readonly baseOffset: number;
    readonly offset?: string;
    readonly yOffset?: number;
  };
}

/** What a world adds to the level file of a race. */
interface Dress {
  readonly roadAssetsPath: string;
  readonly bgs: readonly string[];
  readonly groundTextureIterations: string;
  readonly textureScale: string;
  readonly groundRGBLight: string;
  readonly groundRGBDark: string;
  readonly groundRGBLightLeft: string;
  readonly groundRGBDarkLeft: string;
  readonly groundRGBLightRight: string;
  readonly groundRGBDarkRight: string;
  readonly deco: readonly Rule[];
  readonly gradient: Readonly<Record<string, Readonly<Record<string, string>>>>;
}

interface DressedRoad<PlaceName extends string> {
  /** The pieces of road, as the level file has them: "enter,hold,exit,curve,height". */
  readonly roads: readonly string[];
  /** Where each place begins. The first begins at 0, and the lap also ends in it. */
  readonly places: readonly (readonly [start: number, place: PlaceName])[];
  /** The segments where the world's landmark stands. */
  readonly landmarks: readonly number[];
}

/**
 * Dresses a race in a world: ground, sky, a full roadside, signs before sharp bends, the arch over the start line.
 *
 *     const race = { laps: 3, roads, ...dress(sunflowerFarm, { roads, places: [[0, "meadow"]], landmarks: [70] }) };
 */
export function dress<PlaceName extends string>(
  land: World<PlaceName>,
  { roads, places, landmarks }: DressedRoad<PlaceName>,
): Dress {
  const pieces = roads.map(measure);
  const length = pieces.reduce((sum, { segments }) => sum + segments, 0);
  const stretches = places.map(([start, name], index) => {
    const end = places[index + 1]?.[0] ?? length;
    const place = land.places[name] ?? mistake(`There is no place "${name}" in this world.`);
    return { start, end, place };
  });
  const home = stretches[0]?.place;
  if (!home || stretches[0]?.start !== 0) throw new Error("The first place must begin at segment 0.");
  const colours = coloursOf(home);
  const sights = { row: land.landmark, segments: landmarks };
  return {
    roadAssetsPath: folderOf(land),
    bgs: ["sky,0,0,0"],
    ...GROUND_TILES,
    groundRGBLight: colours.rgbLightRight,
    groundRGBDark: colours.rgbDarkRight,
    groundRGBLightLeft: colours.rgbLightLeft,
    groundRGBDarkLeft: colours.rgbDarkLeft,
    groundRGBLightRight: colours.rgbLightRight,
    groundRGBDarkRight: colours.rgbDarkRight,
    deco: [
      ...stretches.flatMap(({ start, end, place }) =>
        place.rows.flatMap((row) => standAlong(row, start, end, sights)),
      ),
      ...landmarks.flatMap((segment) => standAlong(land.landmark, segment, segment + 1)),
      ...signBends(land, pieces),
      { specific: { images: picturesOf(land.arch), segments: "6,", baseOffset: 0 } },
    ],
    gradient: stretches.length > 1 ? blend(stretches, length) : {},
  };
}

interface Piece {
  readonly segments: number;
  readonly curve: number;
}

function measure(road: string): Piece {
  const [enter = 0, hold = 0, exit = 0, curve = 0] = road.split(",").map(Number);
  return { segments: enter + hold + exit, curve };
}

/**
 * Lists the things of a row between two segments. Each side has its own list, because most things stand on one side
 * only.
 */
function standAlong(row: Row, start: number, end: number, landmarks?: Landmarks): Rule[] {
  const { things, every } = row;
  const first = (row.isInStep ? Math.ceil(start / every) * every : start) + (row.start ?? 0);
  const isAcross = things.every(({ side }) => side === "across");
  const sides = isAcross ? (["across"] as const) : row.side ? [row.side] : (["left", "right"] as const);
  return sides.flatMap((side, index) => {
    const own = things.filter((thing) => thing.side === null || thing.side === side);
    if (own.length === 0) return [];
    const spots = new Map<string, { thing: Decoration; segments: number[] }>();
    // The two sides are shifted against each other, because pairs would look like a mirror.
    for (let segment = first + index * Math.floor(every / 2); segment < end; segment += every) {
      // Things and their looks take turns, so that the same picture never comes twice in a row.
      const turn = Math.floor(segment / every) + index;
      const thing = item(own, turn);
      if (landmarks && isInTheWay(thing, side, segment, landmarks)) continue;
      const picture = item(picturesOf(thing), Math.floor(turn / own.length));
      spots.set(picture, { thing, segments: [...(spots.get(picture)?.segments ?? []), segment] });
    }
    return [...spots].map(([picture, { thing, segments }]) => ({
      specific: { images: [picture], segments: `${segments.join()},`, ...position(thing, side, row) },
    }));
  });
}

function position({ glow, size, isAfloat, lift }: Decoration, side: Side | "across", row: Row) {
  if (side === "across") return { baseOffset: 0 };
  // A reflection reaches down into the water, and a flying thing is higher than the ground.
  const lower = (isAfloat ? REFLECTION : -lift) / HALF_ROAD;
  // The light around a lamp may reach over the road, but the lamp itself may not.
  const light = (glow * size) / HALF_ROAD;
  return {
    // The game moves a picture outwards by as much as it moves it down.
    baseOffset: round((row.from - light - lower) * (side === "left" ? -1 : 1)),
    ...(lower !== 0 && { yOffset: round(lower * PIXELS_PER_HALF_ROAD) }),
    ...(row.spread && { offset: `0-${row.spread}` }),
  };
}

interface Landmarks {
  readonly row: Row;
  readonly segments: readonly number[];
}

/** True if a thing would hide the world's landmark, or be a second one beside it. */
function isInTheWay(thing: Decoration, side: Side | "across", segment: number, { row, segments }: Landmarks) {
  if (row.things.some(({ name }) => name === thing.name))
    return segments.some((at) => Math.abs(at - segment) < ALONE);
  const isTall = thing.room[1] * thing.size > TALL;
  return isTall && side === row.side && segments.some((at) => segment >= at - CLEARING && segment < at + 2);
}

/** Puts arrow signs on the outside of sharp bends. */
function signBends(land: World, pieces: readonly Piece[]): Rule[] {
  let start = 0;
  return pieces.flatMap(({ segments, curve }) => {
    const from = start;
    start += segments;
    if (Math.abs(curve) < SHARP_BEND) return [];
    const row = { things: [land.bendSign], every: SIGN_EVERY, from: 1.06 } as const;
    return standAlong({ ...row, side: curve > 0 ? "left" : "right" }, from, start);
  });
}

interface Stretch {
  readonly start: number;
  readonly end: number;
  readonly place: Place;
}

/** How many segments it takes for the ground of one place to blend into the next. */
export const BLEND = 10;

function blend(stretches: readonly Stretch[], length: number): Dress["gradient"] {
  const home = stretches[0];
  if (!home) return {};
  const ranges = stretches.map(
    ({ start, end, place }) => [`${start}-${end - BLEND}`, coloursOf(place)] as const,
  );
  return Object.fromEntries([...ranges, [`${length - 1}-${length}`, coloursOf(home.place)]]);
}

function coloursOf({ left, right }: Place) {
  return {
    rgbLightLeft: toText(left.far),
    rgbDarkLeft: toText(left.near),
    rgbLightRight: toText(right.far),
    rgbDarkRight: toText(right.near),
  };
}

/** Writes "#ff8000" as "255,128,0,255". Two more digits let the sky's picture shine through, as in still water. */
function toText(colour: string): string {
  const channel = (from: number) => Number.parseInt(colour.slice(from, from + 2) || "ff", 16);
  return [1, 3, 5, 7].map(channel).join();
}

const round = (value: number) => Math.round(value * 1000) / 1000;
