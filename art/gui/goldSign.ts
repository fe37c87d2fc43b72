import { inked } from "../paint/parts.ts";
import { sprite } from "../paint/picture.ts";
import type { Picture } from "../workshop.ts";
import { goldBar } from "./money.ts";

/** The gold bar among letters with capitals of this height. Cash shows as a coin there. */
export function goldSign(capitals: number): Picture {
  const size = capitals / 44;
  const frame = {
    width: 76 * size,
    height: 60 * size,
    anchor: [38 * size, 46 * size],
    finish: null,
  } as const;
  return sprite(frame, (brush) => inked(brush, 0, -16 * size, 0.78 * size, (own) => goldBar(own)));
}
