import { coin } from "../paint/coin.ts";
import { sprite } from "../paint/picture.ts";
import type { Picture } from "../workshop.ts";

/** The coin that stands among letters in place of the word; as high as wide, on the line's foot. */
export function coinSign(size: number): Picture {
  const radius = size / 2 - 2;
  return sprite({ width: size + 6, height: size + 4, anchor: [size / 2 + 3, size] }, (brush) =>
    brush.at(0, -radius, 0, 1, () => coin(brush, radius - 1, 0.2)),
  );
}
