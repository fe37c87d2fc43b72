import type { Brush } from "../paint/Brush.ts";
import { helmet } from "../paint/badges.ts";
import { rimmed, UI } from "../paint/panels.ts";
import { curve, oval, path, star } from "../paint/shapes.ts";

/** A pin that stands with its point on (0, 0); `draw` paints its sign round the middle of its head. */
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
  brush.at(0, middle, 0, 1, draw);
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

export const rivalPin = (brush: Brush): void =>
  pin(brush, 17, ["#b79cff", "#7a55f0", UI.violet], () => brush.at(0, 0, 0, 0.46, () => helmet(brush)));

/** A rival is right behind: stands with its point on the lower edge of the screen. */
export function closeBehind(brush: Brush): void {
  const shape = path(
    "M-42 -66H42Q50 -66 50 -58V-28Q50 -20 42 -20H16L0 -2L-16 -20H-42Q-50 -20 -50 -28V-58Q-50 -66 -42 -66Z",
  );
  rimmed(brush, shape, 3);
  brush.form(shape, {
    fill: { linear: [0, -66, 0, 0], stops: ["#ff9a4a", UI.red, "#c81c45"] },
    base: UI.red,
    depth: 7,
    line: 0,
  });
  brush.at(0, -43, 0, 0.62, () => helmet(brush));
  for (const side of [-1, 1])
    brush.form(
      path(
        `M${side * 27} -54H${side * 37}L${side * 34} -38H${side * 30}ZM${side * 30} -33H${side * 34}V-29H${side * 30}Z`,
      ),
      { fill: "#ffe14d", depth: 2, line: 1.8, lineColour: "#7a1230" },
    );
}
