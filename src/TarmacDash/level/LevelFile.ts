import { ColorRGBA } from "../../gamemanager/geometry/ColorRGBA.ts";
import {
  bool,
  cutInteger,
  float,
  forgiving,
  integer,
  joined,
  members,
  numeric,
} from "../../platform/files/looseShapes.ts";
import { entries, fail, list, optional, type Shape, type Shaped, text } from "../../platform/files/shapes.ts";

/** A box with this type gives any kind of item. */
const ANY_ITEM = "---";
/** No lane has this number, which means the middle of the road. */
const NO_LANE = 999;

/** Lanes to choose from. Each choice has one or several lanes: "1,2-3" is either lane 1, or lanes 2 and 3. */
const lanes = joined(",", joined("-", integer));

/** The lowest and the highest value to choose from at random, such as "0.2-3", or one value for both. */
const range: Shape<readonly [low: number, high: number]> = (value, place) => {
  const [low = 0, high = low] = joined("-", float, 1, 2)(value, place);
  return [low, high];
};

/** Like `range`, but a range without an end, such as "2-", counts as 0. */
const offsetRange: typeof range = (value, place) =>
  text(value, place).endsWith("-") ? [0, 0] : range(value, place);

const segmentRange: Shape<readonly [from: number, to: number]> = (value, place) => {
  const [from = 0, to = 0] = joined("-", integer, 2, 2)(value, place);
  return [from, to];
};

/** A colour such as "255,128,0,255": red, green, blue and alpha from 0 to 255. */
const colour: Shape<ColorRGBA> = (value, place) => {
  const channels = joined(",", integer, 4, 4)(value, place);
  if (!channels.every((channel) => channel >= 0 && channel <= 255))
    fail(place, "four values from 0 to 255", value);
  return new ColorRGBA(...channels);
};

const folder: Shape<string> = (value, place) => text(value, place).replace(/\/$/, "");

const roadPiece: Shape<
  readonly [enter: number, hold: number, exit: number, curve: number, height: number]
> = (value, place) => {
  const [enter = 0, hold = 0, exit = 0, curve = 0, height = 0] = joined(",", integer, 5, 5)(value, place);
  return [enter, hold, exit, curve, height];
};

const decoRule = {
  images: list(text, 1),
  /**
   * The distance from the middle, in half-widths of the road. For decorations on one side only, its sign is the side.
   */
  baseOffset: optional(numeric, 1),
  yOffset: optional(numeric, 0),
  drawOnBg: optional(bool, false),
};

/** Decorations along the whole road. */
const randomDeco = members({
  ...decoRule,
  increment: cutInteger,
  /** A random distance that is added to `baseOffset`. */
  offset: offsetRange,
  onBothSides: optional(bool, true),
});

const specificDeco = members({
  ...decoRule,
  increment: optional(cutInteger, 1),
  offset: optional(offsetRange, [0, 0] as const),
  onBothSides: optional(bool, false),
  /** Single segments, each followed by a comma, or a range of segments. */
  segments: text,
});

const coins: Shape<Shaped<typeof coinRun>> = (value, place) => {
  const run = coinRun(value, place);
  if (run.startingSegment === null && run.segmentOffset === null)
    fail(`${place}.startingSegment`, "given, or segmentOffset", null);
  if (run.increment === null && run.profile === null) fail(`${place}.increment`, "given, or profile", null);
  return run;
};

const coinRun = members({
  startingSegment: optional(integer, null),
  /** Counts from the end of the previous row of coins. If it is given, `startingSegment` is ignored. */
  segmentOffset: optional(integer, null),
  increment: optional(integer, null),
  count: optional(integer, 0),
  /** Places the coins along the path of a jump, one on each segment. */
  profile: optional(text, null),
  lanes,
});

const powerUp = members({
  segment: integer,
  type: optional(text, ANY_ITEM),
  lanes,
  offsetY: optional(integer, 0),
  shootable: optional(text, ANY_ITEM),
  dropable: optional(text, ANY_ITEM),
});

interface SegmentSpeedMultiplier {
  readonly start: readonly [from: number, to: number];
  readonly ahead: number;
  readonly behind: number;
}

/**
 * Reads a text such as "55-90:0.92-1.1": on these segments, rivals ahead of the player drive at 0.92 of their speed,
 * and those behind him at 1.1.
 */
const segmentSpeedMultiplier: Shape<SegmentSpeedMultiplier> = (value, place) => {
  const [segments, factors] = joined(":", text, 2, 2)(value, place);
  const [ahead, behind] = range(factors, place);
  return { start: segmentRange(segments, place), ahead, behind };
};

const opponentInfo = members({
  minSpeed: cutInteger,
  maxSpeed: cutInteger,
  /** If these are missing, rivals keep the values of the last race. */
  minShootRange: optional(cutInteger, null),
  maxShootRange: optional(cutInteger, null),
  minDropRange: optional(cutInteger, null),
  maxDropRange: optional(cutInteger, null),
  totalRacers: cutInteger,
  playerPosition: cutInteger,
  speedMultipliers: list(segmentSpeedMultiplier),
});

const groundColours = members({
  rgbLightLeft: optional(colour, null),
  rgbDarkLeft: optional(colour, null),
  rgbLightRight: optional(colour, null),
  rgbDarkRight: optional(colour, null),
});

/** Ground colours for ranges of segments, sorted along the road. */
const gradient: Shape<(Shaped<typeof groundColours> & { start: number; end: number })[]> = (value, place) =>
  entries(groundColours)(value, place)
    .map(([name, colours]) => {
      const [start, end] = segmentRange(name, place);
      return { start, end, ...colours };
    })
    .sort((a, b) => a.start - b.start);

const switchObject = members({
  assetId: text,
  actorAttributes: text,
  segment: optional(integer, 0),
  lane: optional(lanes, [[NO_LANE]]),
  name: optional(text, null),
  animToSet: optional(text, "idle"),
});

const hazard = members({
  segment: cutInteger,
  name: text,
  positionX: optional(float, undefined),
  offsetX: optional(float, undefined),
});

/** The rule for a decoration, either along the whole road or on certain segments. */
export type DecoRule = Shaped<typeof randomDeco> | Shaped<typeof specificDeco>;

const levelFile = members({
  laps: cutInteger,
  objective: optional(members({ task: text, target: numeric }), { task: "race", target: 3 }),
  roadAssetsPath: optional(folder, ""),
  /** True if the level names a path. The path itself isn't used. */
  musicPath: optional(() => true, false),
  deco: list(members({ random: optional(randomDeco, null), specific: optional(specificDeco, null) })),
  powerUpPool: optional(list(text), []),
  roads: list(roadPiece, 1),
  groundRGBLight: optional(colour, null),
  groundRGBDark: optional(colour, null),
  groundRGBLightLeft: optional(colour, null),
  groundRGBDarkLeft: optional(colour, null),
  groundRGBLightRight: optional(colour, null),
  groundRGBDarkRight: optional(colour, null),
  groundTextureIterations: optional(forgiving(integer, null), null),
  textureScale: optional(forgiving(float, null), null),
  bgs: optional(list(text), []),
  coins: optional(list(coins), []),
  powerUps: optional(list(powerUp), []),
  opponentInfo: optional(opponentInfo, null),
  gradient: optional(forgiving(gradient, []), []),
  switches: optional(list(switchObject), []),
  dropable: optional(list(hazard), []),
  playerSpeed: optional(float, 125),
});

/** A race as described by its file. */
export type LevelFile = Shaped<typeof levelFile>;

export function readLevelFile(content: string, path: string): LevelFile {
  return levelFile(JSON.parse(content), path);
}
