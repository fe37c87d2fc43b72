import { type Brush, downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { UI } from "../paint/panels.ts";
import { part } from "../paint/parts.ts";
import { box, limb, oval, path, star } from "../paint/shapes.ts";

// Painted signs for cards and buttons, around (0, 0) and about 100 units wide.

/** A padlock on something the player can't have yet. */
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

/** A tick on a green seal, for something that is done. */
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

/** A thick white triangle, for a button that starts something. */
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

/** A basket, for a button that leads to a shop. */
export const basket = (brush: Brush) => {
  const handle = path("M-24 -8L-8 -36M24 -8L8 -36");
  brush.line(handle, INK, 10);
  brush.line(handle, "#ffd23f", 5);
  part(brush, path("M-40 -12H40L32 34Q0 42 -32 34Z"), "#ffb21f", 9, {
    marks: () => {
      for (const x of [-18, 0, 18]) brush.line(path(`M${x * 1.2} -20L${x} 44`), "#a85a12", 4, 0.7);
    },
  });
  part(brush, box(-44, -18, 88, 13, 5), "#ffd23f", 4);
};

/** A clock, for tasks against time. */
export const clock = (brush: Brush) => {
  part(brush, box(-7, -50, 14, 14, 3), "#ff6a4a", 3);
  part(brush, oval(0, 0, 38), UI.red, 10);
  part(brush, oval(0, 0, 28), "#ffffff", 7);
  brush.soft(path("M0 0V-24A24 24 0 0 1 22 10Z"), "#ffd83f");
  brush.line(path("M0 0V-19M0 0L14 7"), "#2b1a5e", 6);
};
