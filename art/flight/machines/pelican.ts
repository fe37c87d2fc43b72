/*
 * Paints a pelican from above in layers, from the wings and tail up to the head, so that each
 * later part hides the roots of those before it.
 */
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { SIDES } from "../../paint/maths.ts";
import { box, curve, oval } from "../../paint/shapes.ts";
import { roundel } from "../planes/parts.ts";
import { CREAM, sheet } from "../tin.ts";

const GOLD = "#ffc21f";

/** A pelican that carries bombs in its bill. It flies to the left, with its middle at (0, 0). */
export function pelican(brush: Brush): void {
  // Multiplying y by `side` mirrors the wing, its engine and its propeller across the line y = 0.
  for (const side of SIDES) {
    const wing = curve([
      [-14, side * 8],
      [6, side * 40],
      [26, side * 74],
      [44, side * 76],
      [44, side * 50],
      [30, side * 10],
    ]);
    sheet(brush, wing, CREAM, {
      depth: 9,
      // A box is given by its upper edge, so a mere change of sign won't mirror it: the bands span
      // 56 to 90 and -90 to -56.
      marks: () => brush.soft(box(-60, side > 0 ? 56 : -90, 160, 34, 0), GOLD),
    });
    brush.form(box(-8, side * 38 - 8, 26, 16, 7), { fill: GOLD, depth: 5 });
    brush.form(oval(-12, side * 38, 3.6, 15), { fill: "#e9f8ff", depth: 2, line: 1.6 });
  }
  const tail = curve([
    [56, -6],
    [88, -26],
    [96, -16],
    [86, 0],
    [96, 16],
    [88, 26],
    [56, 6],
  ]);
  sheet(brush, tail, GOLD, { depth: 6 });
  const body = curve([
    [-40, -16],
    [-10, -24],
    [40, -18],
    [70, -5],
    [70, 5],
    [40, 18],
    [-10, 24],
    [-40, 16],
  ]);
  sheet(brush, body, CREAM, { depth: 14 });
  const bill = curve([
    [-36, -15],
    [-70, -11],
    [-104, -3],
    [-104, 4],
    [-70, 18],
    [-36, 16],
  ]);
  sheet(brush, bill, "#ff9a2e", { depth: 8 });
  for (const x of [-54, -74]) brush.form(oval(x, 4, 8, 6), { fill: "#22b8c0", depth: 3, line: 1.4 });
  // The head has to follow the bill, whose root at x -36 it covers.
  sheet(brush, oval(-30, 0, 21, 21), CREAM, { depth: 8 });
  for (const side of SIDES)
    brush.form(oval(-40, side * 10, 5, 4.4), {
      fill: INK,
      depth: 1,
      // The glint is shifted the same way in both eyes, not mirrored, as if one light fell on
      // them.
      marks: () => brush.soft(oval(-41.5, side * 10 - 1.4, 1.5), "#ffffff"),
    });
  brush.form(oval(10, 0, 12, 9), { fill: "#8fe6ff", depth: 4 });
  roundel(brush, 38, 0, 9);
}
