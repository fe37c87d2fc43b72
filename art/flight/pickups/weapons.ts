/*
 * Holds a small drawing for each group of guns, each painted around (0, 0), so that a caller can
 * pick one by its name and place it. The darts and rockets come from the family of our own shots,
 * turned by a quarter turn and scaled up.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { SIDES } from "../../paint/maths.ts";
import { path } from "../../paint/shapes.ts";
import { laser } from "../hud/icons.ts";
import { dart, OURS, rocket } from "../shots/family.ts";

const single = (brush: Brush): void => brush.at(0, 0, Math.PI / 2, 2.1, () => dart(brush, 38, 8));

function fan(brush: Brush): void {
  // Each row holds x, y and a turn added to the quarter turn. The outer darts mirror each other
  // and sit 16 lower than the middle one.
  for (const [x, y, turn] of [
    [-26, 8, -0.45],
    [26, 8, 0.45],
    [0, -8, 0],
  ] as const)
    brush.at(x, y, Math.PI / 2 + turn, 1.7, () => dart(brush, 36, 7));
}

function rockets(brush: Brush): void {
  for (const side of SIDES)
    brush.at(side * 20, 0, Math.PI / 2, 1.35, () => rocket(brush, OURS, { length: 42, width: 9 }));
}

function thunder(brush: Brush): void {
  const bolt = path("M10 -50L-26 8H-4L-14 50L28 -12H6L22 -50Z");
  // The ink must come first: the fill then covers the inner half of the stroke, and 4.5 of its 9
  // units stay as a rim.
  brush.line(bolt, INK, 9);
  brush.soft(bolt, downwards(bolt, "#ffffff", OURS.light, OURS.glow));
}

/** The shots that the medals promise, about 100 units high, by the names of the groups of guns. */
export const WEAPONS = { single, fan, laser, rockets, thunder };
