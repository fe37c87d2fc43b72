import type { Brush } from "./Brush.ts";
import { halo } from "./lights.ts";
import { item } from "./maths.ts";
import { path } from "./shapes.ts";

/** The colours of a fire, from its edge to its middle. */
export const FIRE: readonly string[] = ["#ff4a1a", "#ff9a1f", "#ffe04a", "#fffbd0"];

/** Flames inside each other. (0, 0) is the middle of their foot. */
export function fire(brush: Brush, height: number, colours = FIRE): void {
  const flame = (size: number) => {
    const [w, h] = [height * 0.31 * size, height * size];
    return path(
      `M0 ${-h}Q${w * 0.3} ${-h * 0.76} ${w} ${-h * 0.52}Q${w * 1.25} ${-h * 0.1} 0 0Q${-w * 1.25} ${-h * 0.1} ${-w * 0.85} ${-h * 0.52}Q${-w * 0.6} ${-h * 0.36} ${-w * 0.36} ${-h * 0.44}Q${-w * 0.5} ${-h * 0.76} 0 ${-h}Z`,
    );
  };
  brush.form(flame(1), { fill: item(colours, 0), depth: 4, shade: 0 });
  brush.shine(() => {
    halo(brush, 0, -height * 0.35, height * 0.9, item(colours, 0), 0.8);
    colours.forEach((colour, i) => {
      brush.soft(flame(1 - i * 0.25), colour, 1, 0.3);
    });
  });
}
