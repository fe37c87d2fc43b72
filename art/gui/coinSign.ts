import { downwards } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { oval, star } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";

/** The coin that stands among letters in place of the word; as high as wide, on the line's foot. */
export function coinSign(size: number): Picture {
  const radius = size / 2 - 2;
  return sprite({ width: size + 4, height: size + 4, anchor: [size / 2 + 2, size] }, (brush) => {
    const coin = oval(0, -radius, radius);
    brush.form(coin, { fill: downwards(coin, "#ffe45c", "#ffa51f"), base: "#ffc21f", depth: radius * 0.3 });
    brush.form(star(0, -radius * 0.98, radius * 0.6, radius * 0.28), {
      fill: "#fff3a0",
      depth: 2,
      line: 0.8,
    });
  });
}
