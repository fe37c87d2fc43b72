import { Brush } from "../paint/Brush.ts";
import { type WordLook, word } from "../paint/letters.ts";
import type { FontDescription } from "../workshop.ts";
import { CHARACTERS } from "./outlined.ts";

/** The letters of painted titles as a font: they run from colour to colour and have a lit upper edge. */
export function lettered(capitals: number, look: WordLook = {}): FontDescription {
  const size = capitals / 0.69;
  const ink = look.ink ?? 0.15;
  return {
    typeface: "Lilita One",
    capitals,
    characters: CHARACTERS,
    // The letters' own room holds most of the outline.
    outline: (ink * size) / 4,
    paint(context, letter) {
      const brush = new Brush(3 * size, 3 * size, 2, size, 2 * size);
      word(brush, letter, 0, 0, size, { ink, drop: 0.05, lean: 0, ...look, align: "left", shadow: false });
      context.imageSmoothingQuality = "high";
      context.drawImage(brush.canvas, -size, -2 * size, 3 * size, 3 * size);
    },
  };
}
