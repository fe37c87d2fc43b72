/*
 * Paints the trails behind shots. A look joins a painting function with two colours, and `ribbon`
 * runs that function and then fades out the result. Shapes are placed from the tile's upper left
 * corner, with the shot at the left. The order of the exported list matters, because a look's
 * place in it gives its picture its number.
 */
import type { Brush } from "../../paint/Brush.ts";
import { along, type Point, random } from "../../paint/maths.ts";
import { box, oval, path, polygon, star } from "../../paint/shapes.ts";
import { OURS, THEIRS } from "./family.ts";

/** The size of the trail behind a shot. Its left edge is at the shot, and it fades out to the right. */
export const RIBBON = { width: 128, height: 32 } as const;

/** A picture that the game repeats along a line. */
export const tile = (size: { readonly width: number; readonly height: number }) =>
  ({ ...size, anchor: [0, 0], finish: null, untrimmed: true }) as const;

/**
 * Implementations put the heart's colour over the edge's, or mix the two from piece to piece. They
 * leave the fading to `ribbon`.
 */
type Paint = (brush: Brush, edge: string, heart: string) => void;

const MIDDLE = RIBBON.height / 2;

/** A band that gets narrower towards its end. */
const band = (brush: Brush, y: number, half: number, colour: string, strength = 1, blur = 0.6) =>
  brush.soft(
    polygon([
      [0, y - half],
      [RIBBON.width, y - half * 0.35],
      [RIBBON.width, y + half * 0.35],
      [0, y + half],
    ]),
    colour,
    strength,
    blur,
  );

/**
 * The widest band reaches 14 from the middle, from y 2 to 30, which leaves room for its blur in a
 * tile 32 high.
 */
const light: Paint = (brush, edge, heart) => {
  band(brush, MIDDLE, 14, edge, 0.45, 1.5);
  band(brush, MIDDLE, 10, edge);
  band(brush, MIDDLE, 4.4, heart);
};

/**
 * The two bands cover y 2 to 12 and 20 to 30 at the shot, with a gap of 8 that widens as they
 * narrow.
 */
const twin: Paint = (brush, edge, heart) => {
  for (const y of [MIDDLE - 9, MIDDLE + 9]) {
    band(brush, y, 5, edge);
    band(brush, y, 2.2, heart);
  }
};

/**
 * Beads shrink along the trail: the radius is 8.4 at t = 0 and 4.4 at t = 1. A faint band joins
 * them.
 */
const beads: Paint = (brush, edge, heart) => {
  band(brush, MIDDLE, 4, edge, 0.5);
  for (const t of along(8, (u) => u)) {
    brush.soft(oval(8 + t * 108, MIDDLE, 8.4 - t * 4), edge);
    brush.soft(oval(8 + t * 108, MIDDLE, 4.4 - t * 2), heart);
  }
};

const stars: Paint = (brush, edge, heart) => {
  // The fixed seed gives the same stars on every run. Each star takes two numbers, first for its
  // height and then for its colour, so another call in between would change all that follow.
  const next = random(7);
  band(brush, MIDDLE, 5, edge, 0.45);
  for (const t of along(7, (u) => u)) {
    const shape = star(10 + t * 106, MIDDLE + (next() - 0.5) * 12, 10 - t * 4, 4.4 - t * 2, 5, t * 4);
    brush.soft(shape, next() > 0.4 ? edge : heart);
  }
};

/**
 * The puffs are closer together than their radius, so they overlap into one cloud and need no band
 * below.
 */
const smoke: Paint = (brush, edge, heart) => {
  const next = random(7);
  for (const t of along(12, (u) => u)) {
    const puff = oval(8 + t * 112, MIDDLE + (next() - 0.5) * 9, 11 - t * 3);
    brush.soft(puff, next() > 0.5 ? edge : heart, 0.75, 1.2);
  }
};

const zigzag: Paint = (brush, edge, heart) => {
  const points = along(11, (t, i): Point => [t * RIBBON.width, MIDDLE + (i % 2 ? 9 : -9)]);
  brush.line(polygon(points, false), edge, 8);
  brush.line(polygon(points, false), heart, 3.4);
};

const flame: Paint = (brush, edge, heart) => {
  for (const [half, colour] of [
    [15, edge],
    [10, heart],
    [5, "#ffffff"],
  ] as const) {
    // Turns a share of the flame's half height into a y: with half 15, -1 gives 1 and 1 gives 31.
    // The three layers thus have the same form in different heights and meet in one tip at the
    // right.
    const y = (share: number) => MIDDLE + half * share;
    const upper = `M0 ${y(-1)}Q30 ${y(-1.1)} 46 ${y(-0.4)}Q70 ${y(-1)} 92 ${y(-0.2)}L${RIBBON.width} ${MIDDLE}`;
    const lower = `L92 ${y(0.4)}Q74 ${y(0.2)} 60 ${y(0.8)}Q34 ${y(0.5)} 0 ${y(1)}Z`;
    brush.soft(path(upper + lower), colour, 0.9, 0.6);
  }
};

const rings: Paint = (brush, edge, heart) => {
  for (const t of along(6, (u) => u)) {
    // The rings are narrow and tall, as if seen from the side. The first reaches 13 from the
    // middle and its line adds 2.5, which just fits into 16.
    const ring = oval(12 + t * 104, MIDDLE, 5 - t * 1.5, 13 - t * 6);
    brush.line(ring, edge, 5);
    brush.line(ring, heart, 2);
  }
};

interface Ribbon {
  readonly paint: Paint;
  readonly colours: readonly [edge: string, heart: string];
}

const look = (paint: Paint, edge: string, heart = "#ffffff"): Ribbon => ({ paint, colours: [edge, heart] });
const [PINK, ICE, FIRE, GOLD, LILA, MIST] = [
  THEIRS.glow,
  OURS.glow,
  "#ff6a2a",
  "#ffb21f",
  "#9a6af0",
  "#d8e6ff",
];

/**
 * These two have names because the trails of things that steer themselves use them too. A change
 * shows there as well as in t1 and t2.
 */
export const ours = look(light, ICE);
export const theirs = look(light, PINK);

/** All trails, from t1 to t21. */
export const ribbons: readonly Ribbon[] = [
  ours,
  theirs,
  look(light, FIRE, "#fff3a0"),
  look(light, GOLD),
  look(smoke, MIST),
  look(twin, ICE),
  look(twin, PINK),
  look(beads, ICE),
  look(beads, PINK),
  look(stars, GOLD),
  look(stars, PINK),
  look(zigzag, ICE),
  look(zigzag, PINK),
  look(flame, FIRE, "#fff3a0"),
  look(flame, ICE),
  look(light, LILA, "#f0e2ff"),
  look(light, "#7fdc3a", "#f4ffd0"),
  look(rings, MIST),
  look(rings, PINK),
  look(smoke, LILA, "#f0e2ff"),
  look(twin, GOLD),
];

export function ribbon(brush: Brush, { paint, colours: [edge, heart] }: Ribbon): void {
  paint(brush, edge, heart);
  // Erases instead of painting: `destination-out` removes what is already there by the strength of
  // the new colour, so only the gradient's alpha counts. Nothing goes up to x 10, half at x 69 and
  // everything at the right edge. It has to come after the painting, or there would be nothing to
  // fade.
  brush.soft(
    box(0, 0, RIBBON.width, RIBBON.height, 0),
    { linear: [10, 0, RIBBON.width, 0], stops: ["rgba(0,0,0,0)", "rgba(0,0,0,1)"] },
    1,
    0,
    "destination-out",
  );
}
