import type { Brush } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { SHARP } from "./screen.ts";

/** A part of a panel, painted round its middle at its size on the screen. */
export const piece = (width: number, height: number, draw: (brush: Brush) => void) =>
  sprite({ width, height, density: SHARP, finish: null }, draw);

/** The box in which a finger finds such a part. */
export const area = (width: number, height: number) =>
  [-width / 2, -height / 2, width / 2, height / 2] as const;
