import type { Brush } from "../paint/Brush.ts";
import { ribbon, UI } from "../paint/panels.ts";
import { title, titleLetters } from "../paint/title.ts";

/** Paints a ribbon with curved letters, as over the result of a race. */
export function heading(
  brush: Brush,
  words: string,
  x: number,
  y: number,
  width: number,
  colour: string = UI.red,
  size = 54,
): void {
  ribbon(brush, x, y, width, size * 1.34, colour, { bow: 12, tail: 46 });
  brush.moved(x, y - 7, () =>
    title(brush, titleLetters(words, size, { arc: 9, gap: 1.02 }), {
      ink: 0.14,
      depth: 0.08,
      gloss: 0.4,
      side: "#7a2a5e",
    }),
  );
}
