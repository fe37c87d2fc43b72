import type { Brush } from "../paint/Brush.ts";
import { helmet } from "../paint/badges.ts";
import { rimmed, UI } from "../paint/panels.ts";
import { curve, oval, star } from "../paint/shapes.ts";

/** Paints a pin whose point is at (0, 0). `draw` paints a sign around the middle of its head. */
function pin(brush: Brush, radius: number, colours: readonly string[], draw: () => void): void {
  const middle = -radius - 8;
  const shape = curve(
    [
      [0, 0, 1],
      [-radius * 0.62, middle + radius * 0.8],
      [-radius, middle],
      [-radius * 0.7, middle - radius * 0.72],
      [0, middle - radius],
      [radius * 0.7, middle - radius * 0.72],
      [radius, middle],
      [radius * 0.62, middle + radius * 0.8],
    ],
    true,
    0.56,
  );
  brush.soft(oval(1, 1, radius * 0.5, 3), "#1a0d3d", 0.5, 2);
  rimmed(brush, shape, 2.5);
  brush.form(shape, {
    fill: { linear: [0, middle - radius, 0, 0], stops: colours },
    base: colours[1] ?? UI.red,
    depth: 7,
    line: 0,
  });
  brush.moved(0, middle, draw);
}

export const playerPin = (brush: Brush): void =>
  pin(brush, 21, ["#ff8a4a", UI.red, "#c81c45"], () =>
    brush.form(star(0, 0.5, 15.5, 7.8), {
      fill: { linear: [0, -14, 0, 14], stops: ["#fff6b0", "#ffd02e", "#ffa31f"] },
      base: "#ffd02e",
      depth: 4,
      line: 2,
      lineColour: "#7a1230",
    }),
  );

const RIVALS = ["#b79cff", "#7a55f0", UI.violet];

/** Paints a rival's pin. It hangs below the track, where the player's pin can't hide it. */
export const rivalPin = (brush: Brush): void =>
  brush.at(
    0,
    0,
    0,
    1,
    () => pin(brush, 13, RIVALS, () => brush.at(0, 0, 0, 0.36, () => helmet(brush), -0.36)),
    -1,
  );

/**
 * Warns that a rival is right behind. It is small and violet like the rivals' pins, because there are often five of
 * them, and red is for things that can hurt.
 */
export const closeBehind = (brush: Brush): void =>
  pin(brush, 19, RIVALS, () => brush.at(0, 0, 0, 0.52, () => helmet(brush)));
