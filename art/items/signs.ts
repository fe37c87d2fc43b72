/*
 * Paints a shield and a pool of oil with a drip. The shield uses one outline at two sizes, while
 * the oil takes its look from the hazards, so a change there shows here too.
 */
import { type Brush, downwards } from "../paint/Brush.ts";
import { curve, path, star } from "../paint/shapes.ts";
import { gloss } from "./gloss.ts";
import { drip, OIL } from "./hazards.ts";

// Signs on item cards that look different from the item itself. They are about 100 units high, around (0, 0).

/** The outline of a coat of arms. At `size` 1 it is 94 units high. */
const arms = (size: number) => {
  // Scales coordinates around (0, 0) and joins them for the path: at `size` 0.78, `at(0, -47)`
  // gives about "0 -36.66".
  const at = (...numbers: number[]) => numbers.map((n) => n * size).join(" ");
  return path(
    `M${at(0, -47)}C${at(13, -39, 28, -36, 40, -37)}C${at(46, -8, 36, 26, 0, 47)}C${at(-36, 26, -46, -8, -40, -37)}C${at(-28, -36, -13, -39, 0, -47)}Z`,
  );
};

export function shield(brush: Brush): void {
  brush.form(arms(1), {
    fill: { linear: [-30, -40, 30, 40], stops: ["#fff2a0", "#ffcb2e", "#f08a1c"] },
    base: "#ffc21f",
    depth: 10,
    line: 3,
  });
  // The smaller copy leaves a golden rim, about 10 units wide at the top and bottom.
  const field = arms(0.78);
  brush.form(field, {
    fill: downwards(field, "#6fe3ff", "#2b8cf5", "#2a4fd0"),
    base: "#2b8cf5",
    depth: 12,
    line: 2,
    lineColour: "#8a4a16",
    marks: () => brush.soft(path("M0 -60H60V60H0Z"), "#1a3fc0", 0.38, 0.3),
    gloss: () => brush.soft(path("M-28 -25Q-30 2 -15 18Q-21 -4 -17 -27Z"), "#ffffff", 0.6, 1),
  });
  const charge = star(0, 0, 19, 9.6);
  brush.form(charge, {
    fill: downwards(charge, "#ffffff", "#fff2b8"),
    base: "#fff8dc",
    depth: 5,
    line: 2,
    lineColour: "#1d3a96",
  });
}

export function oilDrop(brush: Brush): void {
  const pool = curve([
    [-44, 36],
    [-30, 28],
    [0, 31],
    [28, 27],
    [44, 35],
    [34, 44],
    [4, 47],
    [-30, 45],
  ]);
  // `OIL` is spread first, so the depth and gloss given here win over any of its own.
  brush.form(pool, { ...OIL, depth: 4, gloss: () => gloss(brush, -24, 34, 10, 2, 0, 0.8) });
  drip(brush);
}
