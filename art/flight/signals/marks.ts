import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, TURN } from "../../paint/maths.ts";
import { oval, type Path2D, path } from "../../paint/shapes.ts";

// Marks of what will hit soon. Nothing about them may look like a shot, also to who can't tell pink from amber: they are
// thin and broken lines, never filled, without a glow and without white.

export const AMBER = "#ffc414";

/** A dashed line on ink: each dash and the gap after it take up one `period`. */
export function tape(brush: Brush, line: Path2D, width: number, period: number): void {
  const { ctx } = brush;
  ctx.save();
  ctx.lineCap = "butt";
  brush.line(line, INK, width + 4);
  ctx.setLineDash([period * 0.7, period * 0.3]);
  brush.line(line, AMBER, width);
  ctx.restore();
}

/** A reticle that closes in on us. */
export function reticle(brush: Brush, radius: number): void {
  tape(brush, oval(0, 0, radius), 5, (TURN * radius) / 16);
  for (const angle of along(4, (t) => t * TURN, true))
    brush.at(0, 0, angle, 1, () => {
      const arrow = path(`M${radius * 0.42} 0L${radius * 0.74} -9V9Z`);
      brush.line(arrow, INK, 4);
      brush.soft(arrow, AMBER);
    });
}

/** The line along which a sniper aims: 64 x 32 pixels. */
export const aimingLine = (brush: Brush) => tape(brush, path("M0 16H64"), 4, 32);
