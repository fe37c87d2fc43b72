/*
 * Paints the shapes that progress bars are made of: leaning steps that are full, next in line or
 * empty, and one evenly filled glass. Both functions build a single outline and lay strokes and
 * fills over it, so the order of the calls decides what stays visible.
 */
import { type Brush, downwards } from "../paint/Brush.ts";
import { INK, lighter } from "../paint/colour.ts";
import { dropShadow, rimmed } from "../paint/panels.ts";
import { part } from "../paint/parts.ts";
import { box, path, plaque } from "../paint/shapes.ts";

/** Paints one step of a bar around (x, y). It leans like the letters. */
export function step(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  state: "full" | "next" | "empty",
  colour = "#ffffff",
): void {
  // The slant moves the top left corner to the right and the bottom right corner to the left: a
  // step 40 high leans by 8.
  const [left, top, slant] = [x - width / 2, y - height / 2, height * 0.2];
  const shape = path(
    `M${left + slant} ${top}H${left + width - 2}Q${left + width + 1} ${top} ${left + width} ${top + 5}L${left + width - slant} ${top + height}H${left + 2}Q${left - 1} ${top + height} ${left} ${top + height - 5}Z`,
  );
  const full = state === "full";
  brush.line(shape, INK, 6);
  brush.line(shape, full ? "#fff3da" : "#7f6fc8", 2.6);
  if (full) {
    part(brush, shape, colour, 5, {
      line: 0,
      gloss: () => brush.soft(box(left - 4, top + 3, width + 8, height * 0.26, 0), "#ffffff", 0.5),
    });
    return;
  }
  brush.soft(shape, downwards(shape, "#1c0f52", "#33217e"));
  // Only "next" goes on from here: it gets a pale tint of the colour and a white rim over the
  // violet one.
  if (state === "empty") return;
  brush.soft(shape, lighter(colour, 0.5), 0.5);
  brush.line(shape, "#ffffff", 2.6, 0.9);
}

/** Paints the glass of a bar that grows evenly, for experience or timers. */
export function gauge(brush: Brush, x: number, y: number, width: number, height: number): void {
  const glass = plaque(x, y, width, height, height / 2);
  dropShadow(brush, glass, 0.3, 4);
  rimmed(brush, glass, 2.8);
  brush.soft(glass, downwards(glass, "#1a0d4a", "#3a2490"));
  brush.inside(glass, () => brush.edge(glass, "#0c0430", 0.4, 3, 2.4));
}
