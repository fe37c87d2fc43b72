import { Brush } from "../paint/Brush.ts";
import { sizeOf, TYPEFACE, type WordLook, word } from "../paint/letters.ts";
import type { FontDescription } from "../workshop.ts";
import { CHARACTERS } from "./outlined.ts";

/**
 * The build squeezes the "1" to the width of a space, which makes its lines thin. Written twice, almost in the same
 * place, it is as bold as its neighbours again.
 */
const HEAVY_ONE = { text: "11", gap: -0.35, squeeze: 0.88 };

/**
 * Makes a font of the letters that painted titles have: their colour changes from top to bottom, and their upper edge
 * is lit.
 */
export function lettered(capitals: number, look: WordLook = {}): FontDescription {
  const size = sizeOf(capitals);
  const ink = look.ink ?? 0.15;
  return {
    typeface: TYPEFACE,
    capitals,
    characters: CHARACTERS,
    // The letters' own spacing has room for most of the outline.
    outline: (ink * size) / 4,
    paint(context, letter) {
      const { text, gap, squeeze } = letter === "1" ? HEAVY_ONE : { text: letter, gap: 0, squeeze: 1 };
      const brush = new Brush(3 * size, 3 * size, 3, size, 2 * size);
      const own = { gap, align: "left", shadow: false } as const;
      word(brush, text, 0, 0, size, { ink, drop: 0.05, lean: 0, ...look, ...own });
      context.scale(squeeze, 1);
      context.imageSmoothingQuality = "high";
      context.drawImage(brush.canvas, -size, -2 * size, 3 * size, 3 * size);
    },
  };
}
