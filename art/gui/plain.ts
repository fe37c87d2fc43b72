import { sprite } from "../paint/picture.ts";
import { box } from "../paint/shapes.ts";

/** A white square, 16 units wide, which a slot can tint and stretch over the whole screen. */
export const plain = sprite({ width: 16, height: 16, density: 0.5, untrimmed: true, finish: null }, (brush) =>
  brush.soft(box(-8, -8, 16, 16, 0), "#ffffff"),
);
