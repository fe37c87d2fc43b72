/*
 * Paints the boss's wings and tail out of tin. A wing is made for one side: `side` mirrors its
 * guns, plates and rivets, so both wings come from one set of numbers. The tail repeats a single
 * feather at five angles. What is painted later covers what came before, so the order of the lists
 * matters.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { curve, path } from "../../paint/shapes.ts";
import { onSide, type Side } from "../mirror.ts";
import { shade } from "../tin.ts";
import { muzzle } from "../toyBody.ts";
import { ROSE, rivet, TIN } from "./tin.ts";

/** A tin feather with a coloured stripe near its end. It points up from its root at (0, 0). */
function plume(brush: Brush, length: number, width: number, colour: string): void {
  const shape = curve([
    [-width * 0.5, 6],
    [-width, -length * 0.55],
    [-width * 0.62, -length * 0.92],
    [0, -length],
    [width * 0.62, -length * 0.92],
    [width, -length * 0.55],
    [width * 0.5, 6],
  ]);
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.3), colour, darker(colour, 0.25)),
    base: colour,
    depth: 9,
    marks: () => {
      // The yellow fills the whole tip above a sagging edge. On a feather of length 100, that edge
      // lies at 74 far out and at 68 in the middle.
      brush.soft(
        path(`M-60 ${-length * 0.74}Q0 ${-length * 0.62} 60 ${-length * 0.74}V-300H-60Z`),
        "#ffd23f",
      );
      brush.line(path(`M0 ${-length * 0.6}V0`), darker(colour, 0.5), 2.4, 0.6);
    },
  });
}

/** A wing of riveted plates with two guns. */
export const wing = (side: Side) => (brush: Brush) => {
  // The guns come first, so that the plates cover their rear ends.
  for (const [x, y] of [
    [58, 52],
    [100, 30],
  ] as const)
    brush.moved(side * x, y + 26, () => muzzle(brush, 11, 34));
  const plates: readonly (readonly [string, string])[] = [
    ["96 -44, 128 -30, 140 4, 134 34, 116 26, 104 -6", "#7a4ad0"],
    ["66 -50, 104 -44, 118 -6, 112 36, 92 34, 76 -4", "#9a6af0"],
    ["30 -48, 76 -52, 92 -8, 86 42, 64 44, 44 4", "#b58cff"],
    ["-6 -34, 44 -50, 62 -6, 58 48, 34 52, 4 40", TIN],
  ];
  // The plates run from the wing tip inwards, and each overlaps the one before it.
  for (const [text, colour] of plates) {
    const plate = onSide(side, text);
    shade(brush, plate);
    brush.form(plate, {
      fill: { linear: [-60, -50, 60, 50], stops: [lighter(colour, 0.25), colour, darker(colour, 0.16)] },
      base: colour,
      depth: 11,
    });
  }
  for (const [x, y] of [
    [20, -24],
    [50, -30],
    [80, -28],
    [108, -20],
  ] as const)
    rivet(brush, side * x, y);
};

/** The feathers of her tail, spread like a fan. */
export function plumes(brush: Brush): void {
  // The outer feathers come first and the middle one last, on top. Their roots spread too: a turn
  // of 0.95 puts the root at x = 32.3.
  for (const [turn, length, colour] of [
    [-0.95, 92, "#7a4ad0"],
    [0.95, 92, "#7a4ad0"],
    [-0.5, 106, ROSE],
    [0.5, 106, ROSE],
    [0, 112, "#9a6af0"],
  ] as const)
    brush.at(turn * 34, 10, turn, 1, () => plume(brush, length, 24, colour));
}
