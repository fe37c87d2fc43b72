/*
 * Paints the hero from the neck down: a feathered torso with a scarf around it, a loose scarf end
 * and an arm. `heroBody` paints from back to front, so the scarf covers the top of the torso.
 * `flecks` draws the feather tips for both torso and arm.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import type { Point } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { sleeve, torso, underHead } from "./wear.ts";

// The hero's body without his head.

const [BUFF, BROWN, CREAM] = ["#f9c581", "#c27a3e", "#fff0cc"];
export const TEAL = "#12bdb4";

/** Short, light arcs for the tips of feathers. */
function flecks(brush: Brush, places: readonly Point[], colour = CREAM): void {
  // Each arc sags around its place: it starts at (x - 8, y - 2), passes (x, y + 2) and ends at (x
  // + 6, y - 4).
  for (const [x, y] of places) brush.line(path(`M${x - 8} ${y - 2}q9 9 14 -2`), colour, 3.2, 0.75);
}

function scarf(brush: Brush): void {
  brush.contact(oval(4, 110, 84, 26), 0.4, 10);
  const wrap = curve([
    [-78, 82],
    [0, 96],
    [78, 82],
    [86, 110],
    [44, 128],
    [0, 132],
    [-44, 128],
    [-86, 110],
  ]);
  brush.form(wrap, {
    fill: TEAL,
    depth: 18,
    marks: () => brush.line(path("M-70 112Q-30 104 10 118M-40 126Q20 112 70 104"), darker(TEAL, 0.5), 3, 0.6),
  });
}

/** One end of the scarf, hanging from the knot at (0, 0). */
export const scarfEnd = (length: number, colour: string) => (brush: Brush) => {
  // The heights grow with `length`, but the widths are fixed. At 100, the corners hang at y = 100
  // and 103, with a notch at 85 between them.
  const cloth = path(
    `M-13 -4Q0 -10 13 -4L20 ${length * 0.6}L23 ${length}L1 ${length - 15}L-20 ${length + 3}L-18 ${length * 0.6}Z`,
  );
  brush.form(cloth, {
    fill: downwards(cloth, lighter(colour, 0.1), colour),
    base: colour,
    depth: 10,
    marks: () => {
      brush.line(path(`M-30 ${length * 0.28}L30 ${length * 0.2}`), darker(colour, 0.5), 14, 0.4, 4);
      brush.line(path(`M-30 ${length * 0.52}L30 ${length * 0.46}`), lighter(colour, 0.6), 12, 0.4, 4);
      brush.line(path(`M-34 ${length * 0.73}L34 ${length * 0.71}`), CREAM, 8);
    },
  });
};

export function heroBody(brush: Brush): void {
  torso(brush, {
    colour: BUFF,
    belly: CREAM,
    // Rows of two and three flecks take turns, shifted by 22, half of the 44 between neighbours,
    // so they overlap like feathers.
    marks: () =>
      flecks(
        brush,
        [168, 190, 212, 234, 256, 278].flatMap((y, row) =>
          (row % 2 ? [-36, 8, 52] : [-14, 30]).map((x): Point => [x, y]),
        ),
        "#dfa766",
      ),
  });
  scarf(brush);
  underHead(brush);
}

/**
 * The flecks have fixed places down to y = 100, so they don't spread out if the arm gets longer.
 */
export const heroArm = (brush: Brush, length: number) =>
  sleeve(brush, length, BROWN, 26, () =>
    flecks(brush, [
      [4, 34],
      [-8, 52],
      [12, 56],
      [0, 76],
      [-10, 96],
      [10, 100],
    ]),
  );
