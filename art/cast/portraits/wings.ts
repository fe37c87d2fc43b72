import type { Brush } from "../../paint/Brush.ts";
import { curve, oval } from "../../paint/shapes.ts";

// The ends of wings, which birds have as hands.

const TIP = "#fff0cc";

/** A flight feather that points up from (0, 0). */
function feather(brush: Brush, turn: number, length: number, half: number, colour: string): void {
  const shape = curve([
    [-half, 4],
    [-half * 1.12, -length * 0.5],
    [-half * 0.8, -length * 0.9],
    [0, -length],
    [half * 0.8, -length * 0.9],
    [half * 1.1, -length * 0.5],
    [half, 4],
  ]);
  brush.at(0, 0, turn, 1, () =>
    brush.form(shape, {
      fill: colour,
      depth: 12,
      marks: () => brush.soft(oval(0, -length - 6, 26, 22), TIP, 0.95, 1),
    }),
  );
}

/** The end of an open wing, its feathers spread. */
export function openWing(brush: Brush): void {
  feather(brush, -0.98, 70, 15, "#94502c");
  feather(brush, 0.72, 66, 15, "#94502c");
  feather(brush, -0.58, 84, 16, "#ad6736");
  feather(brush, 0.34, 84, 16, "#b9703c");
  feather(brush, -0.12, 94, 17, "#d08a4c");
}

/** Feathers that close round something. */
export function grip(brush: Brush): void {
  brush.moved(0, -8, () => {
    brush.form(oval(0, 4, 24, 20), { fill: "#d48c4a", depth: 12 });
    for (const x of [-14, 0, 13])
      brush.form(
        curve([
          [x - 8, 4],
          [x - 7, -16],
          [x, -22],
          [x + 7, -16],
          [x + 8, 4],
          [x, 11],
        ]),
        { fill: "#dc9450", depth: 8, line: 2.6, marks: () => brush.soft(oval(x, -20, 9), TIP, 0.95, 1) },
      );
  });
}

/** The long feathers of a wing that hangs. */
export function folded(brush: Brush): void {
  feather(brush, 0.16, 62, 14, "#94502c");
  feather(brush, -0.14, 70, 15, "#ad6736");
}
