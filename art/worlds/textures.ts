/*
 * Paints surfaces as layers of simple marks over a length of `STRETCH`: kerbs, lines, grass,
 * earth, crops, boards and cobbles. Broad tones go down first and small details last, because
 * later marks cover earlier ones. Most scattered marks come from `scatter`, which hands its
 * callback a position, a source of random numbers and an index. Seeds are fixed or passed in, and
 * layers of one surface use neighbouring seeds, so that their marks do not fall on the same spots.
 */
import type { Brush } from "../paint/Brush.ts";
import { darker, lighter, mix } from "../paint/colour.ts";
import { along, item, lerp, type Point } from "../paint/maths.ts";
import { box, oval, path, polygon } from "../paint/shapes.ts";
import { band, HALF_ROAD, patch, STRETCH, scatter } from "./ground.ts";

// Materials for roads and grounds, seen from above. The camera flattens everything, so marks are long in y.

/**
 * Kerb stones in alternating colours, from the edge of the road outwards. With a `gap`, they stand apart and have round
 * corners.
 */
export function kerb(
  brush: Brush,
  colours: readonly string[],
  { count = 14, width = 46, gap = 0, round = 0 } = {},
): void {
  const length = STRETCH / count;
  band(brush, -width - 18, 0, "#2b1a45", 0.32, 8);
  for (let i = 0; i < count; i++) {
    const colour = item(colours, i);
    // The gap is halved across but taken whole at both ends, so stones lie two gaps apart along
    // the road. A width of 44 and a gap of 9 give a left of -39.5 and 35 across. The local `along`
    // is a length and hides the imported function.
    const [left, top] = [-width + gap / 2, i * length + gap];
    const [across, along] = [width - gap, length - 2 * gap];
    if (gap) brush.soft(box(left - 3, top + 4, across, along, round), darker(colour, 0.8), 0.5, 2);
    // Without a gap, the stone is 30 wider, past the edge at 0, and half a unit longer, so that no
    // seam shows between neighbours.
    const stone = gap ? box(left, top, across, along, round) : box(left, top, across + 30, along + 0.5, 0);
    brush.soft(stone, colour);
    // The shading strips are longer than the stone and may start outside it, so they are clipped
    // to its shape, round corners included.
    brush.inside(stone, () => {
      brush.soft(box(-width - 2, top - 2, 13, along + 4, 0), darker(colour, 0.32), 0.6);
      brush.soft(box(-15, top - 2, 8, along + 4, 0), "#ffffff", 0.4);
    });
  }
}

/** Painted dashes along the road. */
export function dashes(
  brush: Brush,
  x: number,
  width: number,
  colour: string,
  { count = 5, part = 0.5, strength = 0.9 } = {},
): void {
  for (let i = 0; i < count; i++) {
    // Each dash begins its own equal share of the length and fills `part` of it. With 5 dashes and
    // 0.5, a tenth of the stretch is painted and the next tenth left bare.
    const [top, length] = [(i * STRETCH) / count, (STRETCH / count) * part];
    brush.soft(box(x - width / 2, top, width, length, 0), colour, strength);
  }
}

/** Painted lines near both edges of the road. */
export function sideLines(brush: Brush, colour: string, x = 404, width = 12, strength = 0.9): void {
  for (const side of [-1, 1]) band(brush, side * x - width / 2, side * x + width / 2, colour, strength);
}

/** The wheel tracks and the grain of a busy road. */
export function wear(
  brush: Brush,
  { dark = "#3b2f5e", light = "#d9d2ee", strength = 0.13, grain = 700, seed = 5 } = {},
): void {
  for (const x of [-255, -130, 130, 255]) band(brush, x - 50, x + 50, dark, strength, 12);
  for (const [x, half] of [
    [0, 60],
    [-365, 35],
    [365, 35],
  ] as const)
    band(brush, x - half, x + half, light, strength, 14);
  scatter(seed, grain, -HALF_ROAD, HALF_ROAD, (x, y, next) => {
    const [width, length] = [1.6 + next() * 3, 12 + next() * 44];
    brush.soft(box(x, y, width, length, 0), next() > 0.5 ? light : dark, 0.1 + next() * 0.16);
  });
}

/** Large light and dark patches that keep a surface from looking flat. */
export function mottle(
  brush: Brush,
  left: number,
  right: number,
  colour: string,
  { count = 26, strength = 0.3, size = 100, seed = 11 } = {},
): void {
  scatter(seed, count, left, right, (x, y, next, i) => {
    // Odd and even patches take turns at light and dark, so the surface keeps its overall tone.
    const tone = i % 2 ? lighter(colour, 0.4) : darker(colour, 0.25);
    patch(brush, x, y, size * (0.8 + next()), size * (0.8 + next()), tone, strength);
  });
}

/** A tuft of grass. It is painted long, so that it seems to stand up when the camera flattens it. */
export function turf(
  brush: Brush,
  next: () => number,
  x: number,
  y: number,
  size: number,
  colour: string,
): void {
  // Five blades stand side by side with their feet 3.6 apart at size 1. The tips spread further
  // than the feet: the last foot is at x + 7.2 and its tip between x + 12 and x + 15.
  for (let i = -2; i < 3; i++) {
    const foot = x + i * 3.6 * size;
    const [tip, length] = [foot + (i * 2.4 + next() * 3) * size, (26 + next() * 30) * size];
    const blade: Point[] = [
      [foot - 2.3 * size, y],
      [tip, y + length],
      [foot + 2.3 * size, y],
    ];
    brush.soft(polygon(blade), colour);
  }
}

interface MeadowLook {
  readonly tufts?: number;
  readonly flowers?: readonly string[];
  readonly flowerCount?: number;
  readonly seed?: number;
}

export function meadow(
  brush: Brush,
  left: number,
  right: number,
  colour: string,
  look: MeadowLook = {},
): void {
  const { tufts = 620, flowers = [], flowerCount = 150, seed = 31 } = look;
  // The patches, the tufts and the flowers use `seed`, `seed + 1` and `seed + 2`. A change to the
  // number of tufts therefore leaves the flowers where they are.
  mottle(brush, left, right, colour, { seed });
  const tones = [darker(colour, 0.2), darker(colour, 0.1), lighter(colour, 0.3), lighter(colour, 0.5)];
  scatter(seed + 1, tufts, left, right, (x, y, next, i) => {
    turf(brush, next, x, y, 0.7 + next() * 0.7, item(tones, i));
  });
  // Without flower colours there is nothing to pick from below, so the meadow ends as plain grass.
  if (flowers.length === 0) return;
  scatter(seed + 2, flowerCount, left, right, (x, y, next, i) => {
    const size = 0.6 + next() * 0.5;
    brush.soft(oval(x + 3, y - 5, 6 * size, 13 * size), darker(colour, 0.5), 0.4);
    // Four petals sit at the corners of a tall box, 2.8 across and 6.3 along from the centre at
    // size 1. The yellow middle is painted after them to cover the place where they meet.
    for (const [dx, dy] of [
      [-0.7, -0.7],
      [0.7, -0.7],
      [0.7, 0.7],
      [-0.7, 0.7],
    ] as const)
      brush.soft(oval(x + dx * 4 * size, y + dy * 9 * size, 3.5 * size, 8 * size), item(flowers, i));
    brush.soft(oval(x, y, 2.2 * size, 5 * size), "#ffb21f");
  });
}

/** Beaten earth or sand with patches, grains and small stones. */
export function earth(
  brush: Brush,
  left: number,
  right: number,
  colour: string,
  { grains = 1500, pebbles = 90, seed = 41 } = {},
): void {
  mottle(brush, left, right, colour, { strength: 0.28, seed });
  scatter(seed + 1, grains, left, right, (x, y, next) => {
    const size = 0.5 + next();
    const tone = next() > 0.5 ? lighter(colour, 0.6) : darker(colour, 0.4);
    brush.soft(oval(x, y, 1.7 * size, 4.2 * size), tone, 0.5);
  });
  // A pebble is a dark shadow, then the stone, then a small gleam. In another order the shadow
  // would cover the stone.
  scatter(seed + 2, pebbles, left, right, (x, y, next) => {
    const size = 0.5 + next() * 0.9;
    brush.soft(oval(x + 1.6 * size, y - 3 * size, 5 * size, 11 * size), darker(colour, 0.7), 0.4);
    brush.soft(oval(x, y, 4.6 * size, 10 * size), mix(lighter(colour, 0.5), "#d9d2ee", 0.3));
    brush.soft(oval(x - size, y - 3 * size, 2 * size, 3.4 * size), "#ffffff", 0.6);
  });
}

/**
 * Rows of plants from `left` to `right`. They are only light and shade, because the ground's colour says what grows
 * there.
 */
export function cropRows(brush: Brush, left: number, right: number, count: number): void {
  // Each row takes an equal share of the space. In a row 100 wide, the plants fill 0 to 60, with a
  // brighter stripe from 10 to 30, and the dark furrow runs from 62 to 98.
  const width = (right - left) / count;
  for (let i = 0; i < count; i++) {
    const from = left + i * width;
    band(brush, from + width * 0.62, from + width * 0.98, "#4a2a52", 0.42, 8);
    band(brush, from, from + width * 0.6, "#ffffff", 0.16, 6);
    band(brush, from + width * 0.1, from + width * 0.3, "#ffffff", 0.38, 6);
    scatter(51 + i, 34, from + width * 0.04, from + width * 0.6, (x, y, next) => {
      // A little over half of the marks are light. The dark ones are fainter, so the row still
      // reads as lit.
      const isLit = next() > 0.45;
      brush.soft(oval(x, y, width * 0.07, 17), isLit ? "#ffffff" : "#5a2a4a", isLit ? 0.5 : 0.28);
    });
  }
}

/** Boards laid across the road. */
export function planks(brush: Brush, left: number, right: number, count: number, colour: string): void {
  const length = STRETCH / count;
  const width = right - left;
  // Here `scatter` serves as a loop with random numbers: one call for each board, with the given y
  // ignored, since boards lie at `i * length`. The margin of 60 keeps knots, whose ring is 19 in
  // radius, away from the ends.
  scatter(61, count, left + 60, right - 60, (knotX, _, next, i) => {
    // The remainder runs through 0, 1, 2, so neighbouring boards are lightened by 0, 0.16 or 0.32
    // before the random darkening.
    const tone = mix(lighter(colour, 0.16 * ((i * 7) % 3)), darker(colour, 0.2), next() * 0.35);
    const y = i * length;
    brush.soft(box(left, y, width, length, 0), darker(colour, 0.75));
    brush.soft(box(left, y + 2.5, width, length - 5, 5), tone);
    brush.soft(box(left, y + 3, width, 6, 0), lighter(tone, 0.5), 0.55);
    brush.soft(box(left, y + length - 12, width, 9, 0), darker(tone, 0.4), 0.4);
    for (let grain = 0; grain < 5; grain++) {
      const [x, long] = [lerp(left, right - 200, next()), 60 + next() * 160];
      const line = path(
        `M${x} ${y + length * (0.3 + next() * 0.45)}q${long / 2} ${next() * 8 - 4} ${long} 0`,
      );
      brush.line(line, darker(tone, 0.4), 2.4, 0.4);
    }
    // This leaves the callback for one board, not the whole loop. About six boards in ten have no
    // knot.
    if (next() < 0.6) return;
    brush.soft(oval(knotX, y + length / 2, 11, length * 0.16), darker(tone, 0.5), 0.6);
    brush.line(oval(knotX, y + length / 2, 19, length * 0.26), darker(tone, 0.35), 2, 0.4);
  });
}

interface CobblesLook {
  /** Stones across and along. */
  readonly across: number;
  readonly along: number;
  readonly colours: readonly string[];
  readonly seam: string;
  readonly gap?: number;
  readonly round?: number;
  /** How much the stones differ in colour, from 0 to 1. */
  readonly vary?: number;
  readonly seed?: number;
}

/** Stones in rows. Every other row is shifted by half a stone. */
export function cobbles(brush: Brush, left: number, right: number, look: CobblesLook): void {
  const { across, along: courses, colours, seam, gap = 5, round = 16, vary = 0.3, seed = 71 } = look;
  const [width, length] = [(right - left) / across, STRETCH / courses];
  brush.soft(box(left, 0, right - left, STRETCH, 0), seam);
  // The positions are not used, so the range is 0 to 0. What counts is the index, which is the
  // course, and its random numbers.
  scatter(seed, courses, 0, 0, (_, __, next, course) => {
    // The extra stone at index -1 fills the left end of the odd courses, which are shifted by half
    // a stone. In even courses it lies wholly outside and is skipped below.
    for (const i of along(across + 1, (_, index) => index - 1)) {
      const from = left + (i + (course % 2) / 2) * width;
      // Stones are cut off at both sides of the road. With a width of 100 and a gap of 5, an odd
      // course begins and ends with a stone 45 wide.
      const [start, end] = [Math.max(left, from + gap), Math.min(right, from + width - gap)];
      const wide = end - start;
      // Drops slivers and negative widths before any random number is drawn, so a dropped stone
      // does not shift the tones of the others.
      if (wide < width * 0.16) continue;
      const base = item(colours, i * 5 + course * 3);
      // Darkening is held to 0.7 of the range for lightening: with `vary` at 0.3, a stone gets at
      // most 0.3 lighter or 0.21 darker.
      const tone = next() > 0.5 ? lighter(base, next() * vary) : darker(base, next() * vary * 0.7);
      const y = course * length;
      brush.soft(box(start, y + gap, wide, length - 2 * gap, round), tone);
      // A light patch on the first third and a dark one near the far end make the flat stone look
      // rounded.
      brush.soft(
        box(start + 3, y + gap + 2, wide * 0.82, length * 0.34, round * 0.7),
        lighter(tone, 0.55),
        0.4,
      );
      const low = box(start + wide * 0.12, y + length * 0.66, wide * 0.86, length * 0.22, round * 0.6);
      brush.soft(low, darker(tone, 0.4), 0.3);
    }
  });
}
