import type { Path2D } from "@napi-rs/canvas";
import type { Brush } from "../paint/Brush.ts";
import { path } from "../paint/shapes.ts";

/** A star of four thin rays around (x, y), like light on metal. `waist` is its thickness in the middle. */
export function twinkle(x: number, y: number, radius: number, waist = 0.16): Path2D {
  const [near, far] = [radius * waist, radius];
  return path(
    `M${x} ${y - far}Q${x + near} ${y - near} ${x + far} ${y}Q${x + near} ${y + near} ${x} ${y + far}Q${x - near} ${y + near} ${x - far} ${y}Q${x - near} ${y - near} ${x} ${y - far}Z`,
  );
}

/** A spark with an amber edge, so that it shows on light ground too. */
export function spark(brush: Brush, radius: number, colour = "#ffe45a"): void {
  const star = twinkle(0, 0, radius);
  brush.line(star, "#d9741a", 3.6);
  brush.soft(star, colour);
  brush.soft(twinkle(0, 0, radius * 0.55), "#ffffff");
}
