// The functions that describe races. Lengths and places are counted in segments of the road; a kart at full speed
// passes eight in a second. Coins, boxes and ramps lie in three lanes: "l", "m" and "r". Hazards lie anywhere from -1
// to 1, the edges of the road.

/** How many segments lie between two coins. */
export const COIN_GAP = 2;

type Lane = "l" | "m" | "r";

/**
 * Something that lies on the road, `at` segments after the beginning of its piece. Messages about mistakes call it by
 * its `word`.
 */
export type Thing = { readonly word: string; readonly at: number } & (
  | { readonly kind: "coins"; readonly pattern: string }
  | {
      readonly kind: "boxes";
      readonly gives: "---" | "shootable" | "dropable" | "shield";
      readonly lanes: string;
    }
  | { readonly kind: "ramp"; readonly isWide: boolean; readonly lane: Lane }
  | { readonly kind: "glide"; readonly isWide: boolean; readonly lanes: string }
  | { readonly kind: "hazard"; readonly item: string; readonly x: number }
  | { readonly kind: "sight" }
);

/** A piece of road and what lies on it. */
export interface Piece {
  readonly length: number;
  /** Above 0, the road bends to the right. */
  readonly curve: number;
  /** How much the road climbs, in lengths of a segment. Below 0, it falls. */
  readonly height: number;
  readonly things: readonly Thing[];
}

type Things = readonly (Thing | readonly Thing[])[];

const piece = (length: number, curve: number, things: Things): Piece => ({
  length,
  curve,
  height: 0,
  things: things.flat(),
});

export const straight = (length: number, ...things: Things) => piece(length, 0, things);
/** A curve of 10 is hardly a bend, 25 a good one, 40 a sharp one and 60 a hairpin. */
export const left = (length: number, curve: number, ...things: Things) => piece(length, -curve, things);
export const right = (length: number, curve: number, ...things: Things) => piece(length, curve, things);

export const up = (height: number, road: Piece): Piece => ({ ...road, height });
export const down = (height: number, road: Piece): Piece => ({ ...road, height: -height });

/**
 * Coins in a row, with one letter for every other segment: "mm.rr" is two coins in the middle, a gap, and two on the
 * right.
 */
export const coins = (at: number, pattern: string): Thing => ({
  word: "coins",
  kind: "coins",
  at,
  pattern,
});

const boxesThat =
  (word: string, gives: "---" | "shootable" | "dropable" | "shield") =>
  (at: number, lanes = "lmr"): Thing => ({ word, kind: "boxes", at, gives, lanes });
/** A row of boxes. They hold any item, things to fire ahead, things to drop behind, or a shield. */
export const boxes = boxesThat("boxes", "---");
export const shots = boxesThat("shots", "shootable");
export const drops = boxesThat("drops", "dropable");
export const shields = boxesThat("shields", "shield");

const rampThat =
  (word: string, isWide: boolean) =>
  (at: number, lane: Lane): Thing => ({ word, kind: "ramp", at, isWide, lane });
/**
 * A ramp that throws karts into the air for five segments, or nine with a boost. Coins hang over it. Leave 24 segments
 * to a ramp on the other side of the road.
 */
export const ramp = rampThat("ramp", false);
/** A ramp as wide as the road. Its coins hang over one lane. */
export const wideRamp = rampThat("wideRamp", true);

const glideThat =
  (word: string, isWide: boolean) =>
  (at: number, lanes: string): Thing => ({ word, kind: "glide", at, isWide, lanes });
/**
 * A ramp from which karts glide for sixteen segments, and can steer. Coins lead from lane to lane: four letters, of
 * which the first is the ramp's lane. There is time for one change of lane. Lay no coins shortly before it, because a
 * kart with a boost would fly over the ramp's coins.
 */
export const glide = glideThat("glide", false);
export const wideGlide = glideThat("wideGlide", true);

const hazards =
  (word: string, item: string) =>
  (at: number, ...places: readonly number[]): Thing[] =>
    places.map((x) => ({ word, kind: "hazard", at, item, x }));
/** A kart that drives into one of these hazards takes it off the road. */
export const oil = hazards("oil", "dropable_0");
export const bananas = hazards("bananas", "dropable_1");
export const bombs = hazards("bombs", "dropable_2");
/** Spikes stay on the road. */
export const spikes = hazards("spikes", "dropable_3");

/** Puts the landmark of the world beside the road here. */
export const sight = (at: number): Thing => ({ word: "sight", kind: "sight", at });

/** Returns a piece as its author wrote it, without the things that lie on it. */
export function nameOf({ length, curve, height }: Piece): string {
  const bend = `${curve < 0 ? "left" : "right"}(${length}, ${Math.abs(curve)})`;
  const road = curve === 0 ? `straight(${length})` : bend;
  return height === 0 ? road : `${height > 0 ? "up" : "down"}(${Math.abs(height)}, ${road})`;
}

/** Finds the mistakes of a single piece, which don't depend on the race. */
export function* findMistakes({ length, curve, height, things }: Piece): Generator<string> {
  if (length < 1) yield "It needs a length.";
  if (![length, curve, height].every(Number.isInteger))
    yield "Lengths, curves and heights are whole numbers.";
  const bend = Math.abs(curve);
  if (bend !== 0 && (bend < 5 || bend > 60)) yield "A curve must be between 5 and 60.";
  if (length > 40 && bend > 40) yield "So long a bend may have a curve of 40, or the road leaves the screen.";
  if (Math.abs(height) > length / 6) yield `It may climb or fall by ${Math.floor(length / 6)} at most.`;
  for (const thing of things)
    for (const mistake of findMisplaced(thing, length)) yield `${thing.word}(${thing.at}): ${mistake}`;
}

function* findMisplaced(thing: Thing, length: number): Generator<string> {
  const last = thing.kind === "coins" ? thing.at + (thing.pattern.length - 1) * COIN_GAP : thing.at;
  if (!Number.isInteger(thing.at)) yield "Things stand on whole segments.";
  if (thing.at < 0 || last >= length) yield "The piece doesn't reach so far.";
  if (thing.kind === "coins" && !/^[lmr.]*$/.test(thing.pattern))
    yield `"${thing.pattern}" may only hold "l", "m", "r" and "."`;
  if (thing.kind === "boxes" && !/^[lmr]+$/.test(thing.lanes))
    yield `"${thing.lanes}" may only hold "l", "m" and "r".`;
  if (thing.kind === "glide" && !/^[lmr]{4}$/.test(thing.lanes))
    yield `"${thing.lanes}" must be four of "l", "m" and "r".`;
  if (thing.kind === "hazard" && Math.abs(thing.x) > 1) yield "The road reaches from -1 to 1.";
}
