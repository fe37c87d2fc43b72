import type { Brush } from "../../paint/Brush.ts";
import { type Ball, heap, type MassTones } from "../../paint/clouds.ts";
import { alpha } from "../../paint/colour.ts";
import { box, oval, union } from "../../paint/shapes.ts";

export const WHITE: MassTones = { light: "#ffffff", middle: "#f2e6ff", shade: "#b9a4f0" };

/** A solid-looking cloud, such as candy floss, wool or foam. `under` is how dark it is at its foot. */
export function fluff(
  brush: Brush,
  balls: readonly Ball[],
  tones = WHITE,
  { line = "#9a7fd0", under = 0 } = {},
): void {
  const whole = union(...balls.map(([x, y, radius]) => oval(x, y, radius)));
  brush.line(whole, line, brush.lineWidth * 2);
  heap(brush, balls, tones);
  if (!under) return;
  const [left, top, right, bottom] = whole.getBounds();
  const middle = (top + bottom) / 2;
  const fill = {
    linear: [0, middle, 0, bottom] as const,
    stops: [alpha(tones.shade, 0), alpha(tones.shade, under)],
  };
  brush.inside(whole, () => brush.soft(box(left, middle, right - left, bottom - middle, 0), fill));
}

/** A little cloud at the foot of things. */
export const footCloud = (brush: Brush, size = 1): void =>
  fluff(brush, [
    [-22 * size, -6, 15 * size],
    [22 * size, -6, 14 * size],
    [0, -4, 19 * size],
  ]);
