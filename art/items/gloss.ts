import type { Brush, Fill } from "../paint/Brush.ts";
import { darker, lighter } from "../paint/colour.ts";
import { oval } from "../paint/shapes.ts";

/** Fills a ball with the light that falls on it. `dark` is the strength of its shaded side. */
export const round = (x: number, y: number, radius: number, colour: string, dark = 0.45): Fill => ({
  radial: [x - radius * 0.35, y - radius * 0.42, radius * 0.05, x, y, radius * 1.05],
  stops: [lighter(colour, 0.55), lighter(colour, 0.12), colour, darker(colour, dark)],
});

/** Paints the white spot that makes a surface look wet or polished. */
export const gloss = (
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  turn = -0.5,
  strength = 0.9,
) => brush.soft(oval(x, y, width, height, turn), "#ffffff", strength, 1);
