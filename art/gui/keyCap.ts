import type { Brush } from "../paint/Brush.ts";
import { key } from "../paint/menus.ts";
import { sign } from "../paint/signs.ts";
import { text } from "./look.ts";

/** Paints a key of the keyboard. */
export function cap(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  draw: (x: number, y: number) => void,
): void {
  key(brush, x, y, width, 50, { colour: "#f3edff", lip: 8, radius: 12, gloss: 0.2, over: draw });
}

/** Paints a button of a game pad. */
export function padButton(
  brush: Brush,
  x: number,
  y: number,
  colour: string,
  draw: (x: number, y: number) => void,
): void {
  key(brush, x, y, 54, 54, { colour, lip: 7, radius: 27, over: draw });
}

/** Paints the pad's stick, with an arrow on each side. */
export function stick(brush: Brush, x: number, y: number): void {
  sign(brush, "arrow", x - 54, y, 34);
  padButton(brush, x, y, "#5a4a8c", () => {});
  sign(brush, "arrow", x + 54, y, 34, { turn: Math.PI });
}

export const letters =
  (brush: Brush, word: string, size = 24) =>
  (x: number, y: number) =>
    text(brush, word, x, y, size);
export const arrow = (brush: Brush, turn: number) => (x: number, y: number) =>
  sign(brush, "arrow", x, y, 34, { turn });
