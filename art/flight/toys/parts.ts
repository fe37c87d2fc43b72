import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, limb, oval, path } from "../../paint/shapes.ts";
import { BRASS, GLOOM } from "../tin.ts";

/** A wing of thin foil. It is painted to the right of its root. */
export const foil = (length: number) => (brush: Brush) => {
  const wing = curve([
    [0, -4],
    [length * 0.4, -15],
    [length * 0.92, -14],
    [length, -3],
    [length * 0.7, 8],
    [0, 5],
  ]);
  brush.soft(wing, "#bff2ff", 0.72);
  brush.line(wing, GLOOM, 2.2);
  brush.line(
    path(`M3 0Q${length * 0.5} -8 ${length * 0.9} -6M${length * 0.35} -3L${length * 0.6} 4`),
    "#ffffff",
    1.6,
    0.9,
  );
};

/** Two blades that lie flat over a toy, in a disc of glass. */
export function rotor(brush: Brush, radius: number): void {
  brush.soft(oval(0, 0, radius), "#ffffff", 0.3);
  brush.line(oval(0, 0, radius), "#ffffff", 2, 0.7);
  for (const side of SIDES) {
    const blade = limb([
      [0, 0, 5],
      [side * radius * 0.55, 0, 9],
      [side * radius * 0.94, 0, 6],
    ]);
    brush.line(blade, INK, 5);
    brush.form(blade, { fill: "#7a63c8", depth: 4, line: 0.8 });
  }
  brush.form(oval(0, 0, 7), { fill: BRASS, depth: 3, line: 2 });
}

/** The egg that Mother Clank drops: a bomb with a beetle in it. */
export function eggShell(brush: Brush, cracked = false): void {
  const shell = curve([
    [0, -22],
    [13, -12],
    [17, 6],
    [10, 19],
    [0, 22],
    [-10, 19],
    [-17, 6],
    [-13, -12],
  ]);
  brush.form(shell, {
    fill: { radial: [-6, -8, 2, 0, 0, 24], stops: ["#ffffff", "#ffd3e8", "#ff7fb8", "#c83a8a"] },
    base: "#ff8fc0",
    depth: 8,
    marks: () => {
      brush.line(path("M-30 2L-14 -4L-6 4L4 -4L14 4L30 -3"), "#e0107e", 4);
      if (cracked)
        brush.soft(path("M-30 2L-14 -4L-6 4L4 -4L14 4L30 -3V12L14 12L4 6L-6 13L-14 6L-30 12Z"), "#ffe45a");
    },
    gloss: () => brush.soft(oval(-6, -11, 3.4, 5.4, 0.5), "#ffffff", 0.95, 0.5),
  });
}
