/*
 * Paints the small signs that racers carry on their karts. Each sign is a function of a brush and
 * a colour, and `raceNumber` builds such a function from its digits. The carrot and the leaf keep
 * their own colours and ignore the one they are given.
 */
import type { Brush } from "../paint/Brush.ts";
import { takeLetters } from "../paint/letters.ts";
import type { Point } from "../paint/maths.ts";
import { curve, oval, path, star } from "../paint/shapes.ts";

/** Signs of the racers, painted around (0, 0) and about 22 units high. */
type Emblem = (brush: Brush, colour: string) => void;

/**
 * The stalk lies near (0, 0) and the tip at y = -16, so that turning the leaf swings it around its
 * stalk.
 */
const LEAF = path("M0 1C-6 -4 -5 -12 0 -16C5 -12 6 -4 0 1Z");
const HEART = path("M0 9.5C-13 0 -10 -9 -5 -9C-2 -9 -.6 -7 0 -5C.6 -7 2 -9 5 -9C10 -9 13 0 0 9.5Z");
const HALF_BONE: Point[] = [
  [5, -2.6],
  [7, -6.6],
  [11, -4.5],
  [10, 0],
  [11, 4.5],
  [7, 6.6],
  [5, 2.6],
];

export const starSign: Emblem = (brush, colour) =>
  brush.form(star(0, 0.5, 10.5, 5.3), { fill: colour, depth: 3.4, line: 0.9 });

export const carrot: Emblem = (brush) =>
  brush.at(0, 0, 0.6, 1, () => {
    // The greens come first, so that the root covers their lower ends.
    for (const turn of [-0.5, 0, 0.5])
      brush.at(0, -5, turn, 1, () =>
        brush.form(oval(0, -4.5, 1.9, 4.4), { fill: "#4fc04a", depth: 1.4, line: 0.8 }),
      );
    const root = curve([
      [-4.8, -4],
      [0, -6.5],
      [4.8, -4],
      [3, 4],
      [0, 11],
      [-3, 4],
    ]);
    brush.form(root, { fill: "#ff8a2a", depth: 3, line: 0.9 });
  });

export const bone: Emblem = (brush, colour) =>
  brush.at(0, 0, -0.6, 1, () => {
    // Both coordinates change sign, which turns the half by 180 degrees. Its points therefore
    // already run in the right order: (5, 2.6) is followed by (-5, 2.6). Mirroring x alone would
    // make the outline cross itself.
    const other = HALF_BONE.map(([x, y]): Point => [-x, -y]);
    brush.form(curve([...HALF_BONE, ...other]), { fill: colour, depth: 3, line: 0.9 });
  });

export const leaf: Emblem = (brush) => {
  for (const [turn, size] of [
    [-1, 0.8],
    [1, 0.8],
    [0, 1.05],
  ] as const)
    brush.at(0, 7, turn, size, () => brush.form(LEAF, { fill: "#3fb04a", depth: 2.6, line: 0.9 }));
};

export const heart: Emblem = (brush, colour) => brush.form(HEART, { fill: colour, depth: 3, line: 0.9 });

export const paw: Emblem = (brush, colour) => {
  const look = { fill: colour, depth: 2.4, line: 0.8 };
  for (const [x, y] of [
    [-7.5, -2],
    [-2.8, -7.3],
    [2.8, -7.3],
    [7.5, -2],
  ] as const)
    brush.form(oval(x, y, 2.5, 3.2), look);
  const pad = curve([
    [0, -2],
    [5, 2.5],
    [5.5, 7],
    [0, 7.4],
    [-5.5, 7],
    [-5, 2.5],
  ]);
  brush.form(pad, look);
};

/** A starting number. */
export const raceNumber =
  (digits: string): Emblem =>
  (brush, colour) => {
    const { ctx } = brush;
    ctx.save();
    // Two digits need more room: "13" gets 19 and a baseline at 7, "5" gets 23 and 8.4.
    takeLetters(ctx, digits.length > 1 ? 19 : 23);
    ctx.fillStyle = colour;
    ctx.fillText(digits, 0, digits.length > 1 ? 7 : 8.4);
    ctx.restore();
  };
