import { type Decoration, PIXELS_PER_HALF_ROAD, picturesOf, type Side } from "./Decoration.ts";
import { HALF_ROAD } from "./ground.ts";
import { folderOf, type Place, type Row, type World } from "./World.ts";
import { REFLECTION } from "./water.ts";

/** Bends from this curve on are announced by signs. */
const SHARP_BEND = 25;
const SIGN_EVERY = 6;
/** For so many segments before the world's sight nothing higher than this (in units) stands in front of it. */
const CLEARING = 16;
const TALL = 250;
/** Tiles of ground on each side of the road, and the width of one in road half-widths. */
const GROUND_TILES = { groundTextureIterations: "6", textureScale: "3" };

/** A rule of the key "deco" in a level file. */
interface DecoRule {
  readonly images: readonly string[];
  readonly increment: number;
  readonly offset: string;
  readonly baseOffset: number;
  readonly yOffset: number;
  readonly onBothSides: boolean;
  readonly drawOnBg: boolean;
  readonly segments: string;
}

/** What a world adds to the level file of a race. */
export interface Dress {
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
  readonly deco: readonly { readonly specific: DecoRule }[];
  readonly gradient: Readonly<Record<string, Readonly<Record<string, string>>>>;
}

export interface DressedRoad<PlaceName extends string> {
  /** The pieces of road, as they stand in the level file: "enter,hold,exit,curve,height". */
  readonly roads: readonly string[];
  /** Where which place begins; the first begins at 0, and the lap ends in it again. */
  readonly places: readonly (readonly [start: number, place: PlaceName])[];
  /** Segments on which the world's sight stands. */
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
    return { start, end, place: land.places[name] };
  });
  const home = stretches[0]?.place;
  if (!home || stretches[0]?.start !== 0) throw new Error("The first place must begin at segment 0.");
  const colours = coloursOf(home);
  const clearings = landmarks.map((at) => ({ side: land.landmark.side, from: at - CLEARING, to: at + 2 }));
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
        place.rows.flatMap((row) => standAlong(row, start, end, clearings)),
      ),
      ...landmarks.flatMap((segment) => standAlong(land.landmark, segment, segment + 1)),
      ...signBends(land, pieces),
      { specific: { ...across(picturesOf(land.arch)), segments: "6," } },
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

const across = (images: readonly string[]): Omit<DecoRule, "segments"> => ({
  images,
  increment: 1,
  offset: "0",
  baseOffset: 0,
  yOffset: 0,
  onBothSides: false,
  drawOnBg: false,
});

interface Clearing {
  readonly side: Side | undefined;
  readonly from: number;
  readonly to: number;
}

/** Left and right are written apart, since most things stand on one side only. */
function standAlong(
  row: Row,
  start: number,
  end: number,
  clearings: readonly Clearing[] = [],
): { specific: DecoRule }[] {
  const { things, every, from, spread = 0, isFar = false } = row;
  const first = (row.isInStep ? Math.ceil(start / every) * every : start) + (row.start ?? 0);
  if (first >= end) return [];
  if (things.every(({ side }) => side === "across")) {
    const segments = `${first}-${end - 1}`;
    return [{ specific: { ...across(things.flatMap(picturesOf)), increment: every, segments } }];
  }
  const lower = lowerBy(things) / HALF_ROAD;
  // The light round a lamp may reach over the road, the lamp may not.
  const light = Math.min(...things.map(({ glow, size }) => glow * size)) / HALF_ROAD;
  const sides: Side[] = row.side ? [row.side] : ["left", "right"];
  return sides.flatMap((side) => {
    const own = things.filter((thing) => thing.side === null || thing.side === side);
    // Pairs that face each other would look like a mirror.
    const sideStart = first + (sides.length > 1 && side === "right" ? Math.floor(every / 2) : 0);
    if (own.length === 0) return [];
    const isTall = own.some(({ room: [, up], size }) => up * size > TALL);
    const open = clearings.filter((clearing) => isTall && clearing.side === side);
    return leaveOut(open, sideStart, end).map((segments) => ({
      specific: {
        images: own.flatMap(picturesOf),
        increment: every,
        offset: `0-${spread}`,
        // The game moves a picture outwards by as much as down.
        baseOffset: round((from - light - lower) * (side === "left" ? -1 : 1)),
        yOffset: round(lower * PIXELS_PER_HALF_ROAD),
        onBothSides: false,
        drawOnBg: isFar,
        segments,
      },
    }));
  });
}

/** The segments from `start` to before `end` without those in clearings, as ranges. */
function leaveOut(clearings: readonly Clearing[], start: number, end: number): string[] {
  const ranges: string[] = [];
  let next = start;
  for (const { from, to } of [...clearings, { from: end, to: end }]) {
    const last = Math.min(from, end) - 1;
    if (last >= next) ranges.push(`${next}-${last}`);
    next = Math.max(next, to);
  }
  return ranges;
}

/** Units by which pictures lie lower than their place: reflections reach into the water, and some things fly. */
function lowerBy(things: readonly Decoration[]): number {
  const [first = 0, ...others] = things.map(({ isAfloat, lift }) => (isAfloat ? REFLECTION : -lift));
  if (others.some((other) => other !== first))
    throw new Error("What floats or flies needs a row of its own: all in a row lie at the same height.");
  return first;
}

/** Arrows stand on the outside of a bend. */
function signBends(land: World, pieces: readonly Piece[]): { specific: DecoRule }[] {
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

/** Segments over which the ground of one place melts into the next. */
const BLEND = 10;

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

/** "#ff8000" as "255,128,0,255"; two more digits let the sky's picture shine through, which makes still water. */
function toText(colour: string): string {
  const channel = (from: number) => Number.parseInt(colour.slice(from, from + 2) || "ff", 16);
  return [1, 3, 5, 7].map(channel).join();
}

const round = (value: number) => Math.round(value * 1000) / 1000;
