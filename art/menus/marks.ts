import { type Brush, downwards } from "../paint/Brush.ts";
import { UI } from "../paint/panels.ts";
import { box, limb, oval, path, star } from "../paint/shapes.ts";

// Painted marks that stand on cards and keys, round (0, 0) and about 100 units wide.

/** Not to be had yet. */
export function lock(brush: Brush): void {
  const shackle = limb([
    [-21, 4, 7.4],
    [-21, -18, 7.4],
    [-15, -33, 7.4],
    [0, -39, 7.4],
    [15, -33, 7.4],
    [21, -18, 7.4],
    [21, 4, 7.4],
  ]);
  brush.form(shackle, { fill: "#d9d4f0", depth: 7, line: 3.2 });
  const body = box(-38, -9, 76, 58, 16);
  brush.form(body, {
    fill: downwards(body, "#ffe27a", UI.gold, "#f08a1c"),
    base: UI.gold,
    depth: 11,
    line: 3.2,
    gloss: () => brush.soft(box(-28, -3, 56, 9, 4), UI.white, 0.7, 1),
  });
  brush.form(path("M-8 14A8.5 8.5 0 1 1 8 14L11 34H-11Z"), { fill: "#5a2a3a", depth: 3, line: 0 });
}

/** Done: a tick on a green seal. */
export function seal(brush: Brush): void {
  brush.form(star(0, 0, 50, 42, 12), { fill: UI.white, depth: 7, line: 3.2 });
  const field = oval(0, 0, 36);
  brush.form(field, {
    fill: downwards(field, "#8fe85a", UI.green, "#279a3a"),
    base: UI.green,
    depth: 9,
    line: 2.4,
  });
  const tick = path("M-19 1L-6 15L20 -14");
  brush.line(tick, "#176a34", 17);
  brush.moved(0, -1.5, () => brush.line(tick, UI.white, 10.5));
}

/** A thick white triangle: off we go. */
export function go(brush: Brush): void {
  const triangle = path("M-24 -38Q-24 -46 -16 -42L36 -7Q43 0 36 7L-16 42Q-24 46 -24 38Z");
  brush.form(triangle, {
    fill: downwards(triangle, UI.white, UI.white, "#ffe9b8"),
    base: "#fff6e0",
    depth: 8,
    line: 3.4,
    lineColour: "#135a2c",
  });
}
