import { fineImage } from "../../gui/fineImage.ts";
import type { Brush } from "../../paint/Brush.ts";
import { sprite } from "../../paint/picture.ts";
import type { PackageThing } from "../../workshop.ts";

type Pair = readonly [number, number];

/** A single image that the game draws at `scale`. Its size and anchor are given as they are on the screen. */
export function shown(
  path: string,
  [width, height]: Pair,
  [x, y]: Pair,
  draw: (brush: Brush) => void,
  scale = 1,
): PackageThing {
  const frame = { width: width / scale, height: height / scale, anchor: [x / scale, y / scale] as const };
  return fineImage(path, sprite({ ...frame, unit: 1 / scale, finish: null, untrimmed: true }, draw), scale);
}
