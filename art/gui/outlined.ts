import { OUTLINE, sizeOf, TYPEFACE, takeLetters } from "../paint/letters.ts";
import type { Context, FontDescription } from "../workshop.ts";

/** Every sign that a keyboard has, except the two that the game draws as coins. */
export const CHARACTERS =
  "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,:;!?'\"()+-/%&*#$=<>@_^~[]{}\\";

/** Letters lean like a kart in a bend. */
const LEAN = -0.08;
/** Width of a letter's outline, and depth of its lower side, as a share of the type size. */
const INK = 0.15;
const DROP = 0.07;

/** The game's letters for texts that change, with a violet edge. The game can tint white ones. */
export function outlined(capitals: number, fill = "#ffffff"): FontDescription {
  const size = sizeOf(capitals);
  return {
    typeface: TYPEFACE,
    capitals,
    characters: CHARACTERS,
    // The letters' own spacing has room for most of the outline.
    outline: (INK * size) / 4,
    paint(context: Context, letter: string) {
      const width = context.measureText(letter).width;
      takeLetters(context, size);
      context.transform(1, 0, LEAN, 1, width / 2, 0);
      context.strokeStyle = OUTLINE;
      context.lineWidth = INK * size;
      for (const step of [1, 0.5, 0]) context.strokeText(letter, 0, DROP * size * step);
      context.fillStyle = fill;
      context.fillText(letter, 0, 0);
    },
  };
}
