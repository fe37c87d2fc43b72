import { type Brush, downwards } from "../paint/Brush.ts";
import { UI } from "../paint/panels.ts";
import { path } from "../paint/shapes.ts";

/** The arrow of road signs in bends, pointing to the right. */
export const CHEVRON = path(
  "M-24 -34Q-27 -38 -21 -38H0Q5 -38 8 -34L32 -5Q36 0 32 5L8 34Q5 38 0 38H-21Q-27 38 -24 34L2 3Q4 0 2 -3Z",
);

/** Paints the arrow that leads to the next or previous page of a menu. `way` is -1 to the left, 1 to the right. */
export function bendArrow(brush: Brush, x: number, y: number, way: number, scale = 1): void {
  const draw = () =>
    brush.form(CHEVRON, {
      fill: downwards(CHEVRON, "#ff7a5c", UI.red, "#d3203a"),
      base: UI.red,
      depth: 8,
      line: 3,
    });
  brush.at(x - way * 2, y, 0, way * scale, draw, scale);
}
