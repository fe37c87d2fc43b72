import { coin } from "../paint/coin.ts";
import { INK } from "../paint/colour.ts";
import { sprite } from "../paint/picture.ts";
import { oval } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";

/** A coin that stands among letters in place of the word. It is larger than they are, and hangs below the baseline. */
export function coinSign(size: number, draw = coin): Picture {
  const radius = size * 0.54;
  const frame = { width: 2 * size, height: 2 * size, anchor: [size, size * 1.3], finish: null } as const;
  return sprite(frame, (brush) =>
    brush.moved(0, -size * 0.4, () => {
      // Letters are set as wide as their pictures, so the shadow on the right keeps the number at a distance.
      brush.soft(oval(size * 0.08, 1, radius + 1), INK, 0.25, 1);
      brush.soft(oval(0, 0, radius + 2), INK);
      draw(brush, radius - 0.5, 0.2);
    }),
  );
}
