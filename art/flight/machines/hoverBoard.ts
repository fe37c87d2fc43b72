/*
 * Paints the same board from two directions, so a change to the colours of its deck or stripes has
 * to be made in both painters.
 */
import type { Brush } from "../../paint/Brush.ts";
import { along, TURN } from "../../paint/maths.ts";
import { box, oval, path, star } from "../../paint/shapes.ts";
import { evenly } from "../mirror.ts";
import { BRASS, CREAM, STEEL, sheet } from "../tin.ts";

/** The board from the side. Its fans keep it just above the ground. */
export function hoverBoardSide(brush: Brush): void {
  for (const x of [-36, 36]) {
    brush.soft(oval(x, 15, 17, 4), "#8ff0ff", 0.55, 2);
    brush.form(box(x - 15, 2, 30, 10, 4), { fill: STEEL, depth: 4 });
    brush.form(box(x - 5, 9, 10, 5, 2), { fill: BRASS, depth: 2, line: 1 });
  }
  // The deck comes after the fans and overlaps the tops of their cases, which begin at y 2.
  const deck = path("M-66 -9Q-62 -4 -50 -4H50Q62 -4 66 -9Q68 4 54 6H-54Q-68 4 -66 -9Z");
  sheet(brush, deck, "#ff5f9e", { depth: 5, marks: () => brush.soft(box(-12, -20, 24, 40, 0), "#3fd0e8") });
}

/** A board with two fans, seen from above. Its rider stands between them. */
export function hoverBoard(brush: Brush): void {
  const deck = evenly("0 -62, 20 -50, 25 -10, 25 26, 18 54, 0 60");
  sheet(brush, deck, "#ff5f9e", {
    depth: 8,
    // Both stripes are longer than the deck, and the second crosses over the first. The star
    // painted at the end sits on the crossing, at y -2.
    marks: () => {
      brush.soft(path("M-7 -80H7V80H-7Z"), CREAM);
      brush.soft(box(-40, -8, 80, 12, 0), "#3fd0e8");
    },
  });
  for (const y of [-34, 34]) {
    brush.form(oval(0, y, 17, 13), { fill: STEEL, depth: 4 });
    brush.form(oval(0, y, 12.6, 9.4), { fill: "#2b1a5e", depth: 3, line: 1 });
    // The blades reach 11 by 8, just short of the dark well's 12.6 by 9.4, and the hub hides where
    // they meet.
    for (const t of along(4, (u) => u * TURN, true))
      brush.line(path(`M0 ${y}L${Math.cos(t) * 11} ${y + Math.sin(t) * 8}`), "#8ff0ff", 4);
    brush.form(oval(0, y, 3.6), { fill: BRASS, depth: 2, line: 1 });
  }
  brush.form(star(0, -2, 8, 4), { fill: "#ffd23f", depth: 2, line: 1 });
}
