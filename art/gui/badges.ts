import type { Brush } from "../paint/Brush.ts";
import { along, rad } from "../paint/maths.ts";
import { UI } from "../paint/panels.ts";
import { inked, part } from "../paint/parts.ts";
import { oval, path, star } from "../paint/shapes.ts";
import { text } from "./look.ts";
import { lock, seal } from "./marks.ts";

/** Paints the badge of a rank: a propeller with the rank's number. */
export function rankBadge(brush: Brush, x: number, y: number, rank: number | string, size = 1): void {
  inked(
    brush,
    x,
    y,
    size,
    (own) => {
      for (const angle of [-90, 30, 150])
        own.at(0, 0, rad(angle + 90), 1, () =>
          part(own, path("M-7 -24Q-16 -42 -9 -56Q0 -62 9 -56Q15 -42 7 -24Z"), "#ffd23f", 6),
        );
      part(own, oval(0, 0, 33), UI.cream, 8);
      part(own, oval(0, 0, 26), UI.blue, 8);
      text(own, `${rank}`, -1, 1, `${rank}`.length > 1 ? 32 : 38);
    },
    { look: { contour: 2.4 } },
  );
}

/** Paints a lock on something the player can't have yet, with the rank that opens it. */
export function lockBadge(brush: Brush, x: number, y: number, size = 1, rank?: number): void {
  inked(brush, x, y, size * 0.9, lock, { look: { contour: 2.4 } });
  if (rank !== undefined) rankBadge(brush, x + 44 * size, y + 30 * size, rank, 0.74);
}

export const doneSeal = (brush: Brush, x: number, y: number, size = 1) =>
  inked(brush, x, y, size, seal, { look: { contour: 2.4 } });

/** Paints the stars of a rarity around (x, y). */
export function pips(brush: Brush, x: number, y: number, count: number, size = 12): void {
  along(count, (_, i) =>
    part(brush, star(x + (i - (count - 1) / 2) * size * 2.05, y, size, size * 0.5), "#ffe45a", 3, {
      line: 2.2,
      lineColour: "#5a2a1e",
    }),
  );
}
