import { BLEND } from "../worlds/dress.ts";
import type { Race } from "./Race.ts";
import { findMistakes, nameOf, type Piece, type Thing } from "./road.ts";

const SECONDS_PER_SEGMENT = 0.133;
/** The shortest and the longest time that a race should take, in seconds. */
const SHORTEST = 60;
const LONGEST = 120;
/**
 * A time trial's target, as a share of the time the road takes without a boost. The targets between these limits come
 * from test drives of the robot.
 */
const TRIAL_FACTORS = { least: 0.85, most: 1.02 };
/** The largest share of all ramps that a task may ask for, so that a player may miss one in four. */
const MOST_JUMPS = 0.75;
const SHORTEST_LAP = 150;
/** The grid stands on the first segments, and rivals may wait behind the line, so the road is straight there. */
const STRAIGHT_START = 40;
const FIRST_BOX = 46;

/** How many segments a kart flies from a ramp, without a boost and with one. */
const JUMPS = [5, 9];
/** How many segments the camera is behind the kart. */
const CAMERA_DISTANCE = 4;
/**
 * How much lower than at the camera the road may be where a kart lands, in lengths of a segment. The camera has risen
 * with the jump, and looks down from there.
 */
const DEEPEST_LANDING = 0.8;

export interface PlacedPiece {
  readonly start: number;
  readonly piece: Piece;
}

export interface Lap {
  readonly pieces: readonly PlacedPiece[];
  /** The places that the lap leads through, each with the segment on which it begins. */
  readonly places: readonly (readonly [start: number, name: string])[];
  readonly length: number;
}

const isRamp = ({ kind }: Thing) => kind === "ramp" || kind === "glide";

/** Finds everything that would spoil a race, and returns one sentence for each mistake. */
export function* findRaceMistakes(race: Race<string>, lap: Lap): Generator<string> {
  for (const { start, piece } of lap.pieces) {
    for (const mistake of findMistakes(piece)) yield `${nameOf(piece)}: ${mistake}`;
    if (start < STRAIGHT_START && (piece.curve !== 0 || piece.height !== 0))
      yield `${nameOf(piece)}: The first ${STRAIGHT_START} segments must be straight and flat.`;
  }
  yield* checkLap(race, lap);
  yield* checkPlaces(lap);
  yield* checkTask(race, lap);
  yield* checkThings(lap);
  yield* checkRivals(race);
}

function* checkLap({ laps }: Race<string>, { pieces, length }: Lap): Generator<string> {
  const seconds = Math.round(laps * length * SECONDS_PER_SEGMENT);
  if (length < SHORTEST_LAP) yield `A lap of ${length} segments is too short: it needs ${SHORTEST_LAP}.`;
  if (![1, 2, 3].includes(laps)) yield "There must be 1 to 3 laps.";
  else if (seconds < SHORTEST || seconds > LONGEST)
    yield `It takes ${seconds} seconds, and should take ${SHORTEST} to ${LONGEST}.`;
  const climb = pieces.reduce((sum, { piece }) => sum + piece.height, 0);
  if (climb !== 0) yield `The road ends ${climb} higher than it starts: there would be a cliff at the line.`;
}

function* checkPlaces({ places, length }: Lap): Generator<string> {
  if (places[0]?.[0] !== 0) yield "The lap must begin with the name of a place.";
  for (const [index, [start, name]] of places.entries()) {
    const end = places[index + 1]?.[0] ?? length;
    if (end - start <= BLEND) yield `"${name}": A place must be longer than ${BLEND} segments.`;
  }
}

function* checkTask({ objective, laps, items }: Race<string>, { length, pieces }: Lap): Generator<string> {
  const { task, target } = objective;
  const things = pieces.flatMap(({ piece }) => piece.things);
  if (task === "time_trial") {
    const share = target / (SECONDS_PER_SEGMENT * laps * length);
    if (share < TRIAL_FACTORS.least || share > TRIAL_FACTORS.most)
      yield `seconds(${target}): That is ${Math.round(share * 100)} % of what the road takes.`;
    if (target >= 100) yield `seconds(${target}): It must be below 100, or the text is too long.`;
  }
  if (task === "takedown") {
    if (target < 2 || target > 6) yield `takedowns(${target}): It must be 2 to 6.`;
    const rows = things.flatMap((thing) => (thing.kind === "boxes" ? thing.gives : []));
    if (
      rows.length < 4 ||
      rows.length > 5 ||
      rows.filter((gives) => gives === "shootable").length < rows.length / 2
    )
      yield `takedowns(${target}): It needs 4 or 5 rows of boxes, half of them for shots.`;
    if (items && !items.some((item) => item.startsWith("shootable")))
      yield `takedowns(${target}): The items hold nothing to shoot.`;
  }
  if (task === "air_time") {
    const ramps = things.filter(isRamp).length;
    if (ramps < 3) yield `jumps(${target}): It needs 3 ramps or more.`;
    if (target < 1 || target > MOST_JUMPS * ramps * laps)
      yield `jumps(${target}): The race has ${ramps * laps} of them, and some may be missed.`;
  }
}

function* checkThings({ pieces }: Lap): Generator<string> {
  const heights = pieces.flatMap(({ piece }, index) => measureHeights(piece, pieces.slice(0, index)));
  const heightAt = (segment: number) => heights[segment % heights.length] ?? 0;
  const getFall = (end: number) => heightAt(end - CAMERA_DISTANCE) - heightAt(end);
  for (const { start, piece } of pieces) {
    const ramps = piece.things.filter(isRamp);
    for (const { word, kind, at } of piece.things) {
      const [name, segment] = [`${nameOf(piece)}: ${word}(${at})`, start + at];
      if (kind === "boxes" && segment < FIRST_BOX)
        yield `${name}: That is segment ${segment} of the lap, and boxes may stand from ${FIRST_BOX} on.`;
      if (kind === "ramp" && JUMPS.some((length) => getFall(segment + length) > DEEPEST_LANDING))
        yield `${name}: Behind it the road falls so steeply that karts leave the screen.`;
      if (kind === "hazard" && ramps.some((ramp) => ramp.at === at))
        yield `${name}: The ramp there would remove it.`;
    }
  }
}

/**
 * Returns how high the road is at the start of each segment, in lengths of a segment. It rises and falls smoothly
 * within a piece.
 */
function measureHeights({ length, height }: Piece, before: readonly PlacedPiece[]): number[] {
  const from = before.reduce((sum, { piece }) => sum + piece.height, 0);
  return Array.from({ length }, (_, i) => from + (height * (1 - Math.cos((Math.PI * i) / length))) / 2);
}

function* checkRivals({ rivalCount = 5, playerStarts = 1, items }: Race<string>): Generator<string> {
  // The result board has signs for twelve places only.
  if (rivalCount < 4 || rivalCount > 11) yield `rivalCount: There must be 4 to 11, not ${rivalCount}.`;
  if (playerStarts < 1 || playerStarts > rivalCount + 1)
    yield `playerStarts: The grid has places 1 to ${rivalCount + 1}.`;
  if (items?.every((item) => item.startsWith("shield")))
    yield "items: They need something to drop or to shoot.";
}
