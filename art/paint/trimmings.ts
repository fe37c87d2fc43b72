/*
 * Small touches to lay over larger things: two shared colours, a shine, a light and a feather,
 * each painted straight onto the brush it is given.
 */
import type { Brush } from "./Brush.ts";
import { darker } from "./colour.ts";
import { oval, path, star } from "./shapes.ts";

export const WOOD = "#c98a52";
export const GLASS = "#bfeefb";

/** The shine on a smooth surface. */
export const glint = (brush: Brush, x: number, y: number, long = 9, turn = -0.5, strength = 0.9) =>
  brush.soft(oval(x, y, long, long * 0.42, turn), "#ffffff", strength, 0.5);

/** A twinkling light with four tips. */
export const spark = (brush: Brush, x: number, y: number, size: number) => {
  // The amber star is larger and lies below, so it shows as a rim around the pale one.
  brush.soft(star(x, y, size * 1.15, size * 0.34, 4), "#ffb52e", 0.8);
  brush.soft(star(x, y, size, size * 0.26, 4), "#fffbe0");
};

export const plume = (brush: Brush, x: number, y: number, turn: number, size: number, colour = "#ffffff") =>
  brush.at(x, y, turn, size, () => {
    // At size 1 the feather reaches from 20 above (x, y) to 12 below.
    const feather = path("M0 12C-9 4 -9 -10 0 -20C9 -10 9 4 0 12Z");
    brush.form(feather, {
      fill: colour,
      depth: 4,
      line: 1.7,
      marks: () => brush.line(path("M0 16V-14"), darker(colour, 0.3), 1.6, 0.7),
    });
  });
