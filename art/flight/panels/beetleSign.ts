/*
 * Paints a small beetle from above out of a few bold shapes.
 */
import type { Brush } from "../../paint/Brush.ts";
import { oval, path } from "../../paint/shapes.ts";

/** A wound-up beetle, small enough for a line of text. */
export function beetle(brush: Brush): void {
  brush.form(oval(0, 8, 30, 28), {
    fill: "#e8324a",
    depth: 9,
    marks: () => {
      brush.line(path("M0 -20V36"), "#2b1238", 3);
      for (const [x, y] of [
        [-14, 2],
        [14, 2],
        [-12, 20],
        [12, 20],
      ] as const)
        brush.soft(oval(x, y, 4.5), "#fff3da");
    },
  });
  // The head comes after the shell, as it covers the shell's front edge and the start of the
  // middle line.
  brush.form(oval(0, -18, 17, 13), { fill: "#4a2f6a", depth: 5 });
  for (const x of [-9, 9]) brush.form(oval(x, -38, 9, 7), { fill: "#ffc21f", depth: 3 });
}
