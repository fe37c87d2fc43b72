import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, TURN } from "../../paint/maths.ts";
import { oval, type Path2D, path } from "../../paint/shapes.ts";

// Marks of places that will be hit soon. They must not look like shots, even to players who can't tell pink from amber.
// So they are thin, broken lines without a filling, a glow or white.

export const AMBER = "#ffc414";

/** A dashed line on a line of ink. A dash and the gap after it have the length `period`. */
export function tape(brush: Brush, line: Path2D, width: number, period: number): void {
  const { ctx } = brush;
  ctx.save();
  ctx.lineCap = "butt";
  brush.line(line, INK, width + 4);
  ctx.setLineDash([period * 0.7, period * 0.3]);
  brush.line(line, AMBER, width);
  ctx.restore();
}

/** A target mark that closes in on the player. */
export function reticle(brush: Brush, radius: number): void {
  tape(brush, oval(0, 0, radius), 5, (TURN * radius) / 16);
  for (const angle of along(4, (t) => t * TURN, true))
    brush.at(0, 0, angle, 1, () => {
      const arrow = path(`M${radius * 0.42} 0L${radius * 0.74} -9V9Z`);
      brush.line(arrow, INK, 4);
      brush.soft(arrow, AMBER);
    });
}

/** The line along which a sniper aims. It is 64 x 32 pixels. */
export const aimingLine = (brush: Brush) => tape(brush, path("M0 16H64"), 4, 32);
