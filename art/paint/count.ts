/*
 * Paints the signs of a countdown as a jagged burst with a word on it. Both halves look up `COUNT`
 * with the same text, so their colours match. They can be painted separately, but the burst must
 * come first, or it would hide the word.
 */
import type { Brush } from "./Brush.ts";
import { INK, lighter } from "./colour.ts";
import { type LETTERS, word } from "./letters.ts";
import { along, type Point, TURN } from "./maths.ts";
import { UI } from "./panels.ts";
import { polygon } from "./shapes.ts";

const RAYS = 18;

/** The words of a countdown, in their order. */
export const COUNT = {
  "3": { style: "red", glow: "#ff5a3c" },
  "2": { style: "gold", glow: "#ffb21f" },
  "1": { style: "gold", glow: "#ffe14d" },
  "GO!": { style: "green", glow: "#8fe84a" },
} satisfies Record<string, { style: keyof typeof LETTERS; glow: string }>;

type Count = keyof typeof COUNT;
/**
 * Only "GO!" has more than one character.
 */
const isWide = (text: Count) => text.length > 1;

/** A word of the countdown on its burst, around (0, 0) and about 200 units high. */
export function countSign(brush: Brush, text: Count): void {
  countBurst(brush, text);
  countWord(brush, text);
}

export function countBurst(brush: Brush, text: Count): void {
  const { glow } = COUNT[text];
  const wide = isWide(text) ? 2.55 : 1.5;
  const burst = polygon(
    along(
      2 * RAYS,
      (t, i): Point => {
        const angle = t * TURN + 0.087;
        // Odd points are the notches at 72. Even ones are tips between 88 and 102, uneven so that
        // the burst looks less regular.
        const reach = i % 2 ? 72 : 95 + 7 * Math.sin(i * 2.1);
        return [Math.cos(angle) * reach * wide, Math.sin(angle) * reach];
      },
      true,
    ),
  );
  brush.moved(5, 9, () => brush.soft(burst, "#1a0d3d", 0.35, 9));
  // The fill later covers the inner half of both lines, which leaves 4 units of white and 2.5 of
  // dark outside it.
  brush.line(burst, INK, 13);
  brush.line(burst, UI.white, 8);
  brush.soft(burst, { radial: [0, 0, 20, 0, 0, 96 * wide], stops: [UI.white, lighter(glow, 0.45), glow] });
}

export function countWord(brush: Brush, text: Count): void {
  const { style } = COUNT[text];
  const size = isWide(text) ? 186 : 196;
  word(brush, text, -3, 68, size, { style, rim: UI.white, rimWidth: 0.07, ink: 0.14, drop: 0.05 });
}
