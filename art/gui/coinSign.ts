import { coin } from "../paint/coin.ts";
import { INK } from "../paint/colour.ts";
import { sprite } from "../paint/picture.ts";
import { oval } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";

/** The coin that stands among letters in place of the word; it is larger than they are, and hangs below their foot. */
export function coinSign(size: number, draw = coin): Picture {
  const radius = size * 0.54;
  const frame = { width: 2 * size, height: 2 * size, anchor: [size, size * 1.3], finish: null } as const;
  return sprite(frame, (brush) =>
    brush.moved(0, -size * 0.4, () => {
      // A sign is as wide as its picture: the shadow keeps the number at a distance.
      brush.soft(oval(size * 0.08, 1, radius + 1), INK, 0.25, 1);
      brush.soft(oval(0, 0, radius + 2), INK);
      draw(brush, radius - 0.5, 0.2);
    }),
  );
}
