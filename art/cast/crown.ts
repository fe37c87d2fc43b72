import type { Brush } from "../paint/Brush.ts";
import { oval, path } from "../paint/shapes.ts";

/** The crown of the frog, who is a prince. It is about 44 units wide and stands on (0, 0). */
export function crown(brush: Brush, line = brush.lineWidth): void {
  const gold = path("M-19 4L-22 -17L-10 -7L0 -23L10 -7L22 -17L19 4Q0 11 -19 4Z");
  brush.form(gold, {
    fill: { linear: [-16, -20, 16, 8], stops: ["#fff3a0", "#ffd02e", "#ffa31c"] },
    base: "#ffc928",
    depth: 6,
    line,
  });
  for (const [x, y, colour] of [
    [-22, -18, "#ff5f86"],
    [0, -24, "#47c8ff"],
    [22, -18, "#ff5f86"],
  ] as const)
    brush.form(oval(x, y, 3.6), { fill: colour, depth: 2, line: 1.2 });
}
