/*
 * Gives the volcano world its rock and its heat. For rock there is a look to hand to a form, while
 * molten shapes and cracks are painted directly: a dark or solid base first, then the glowing
 * layers inside shine. Their heat colours come as a list, from the outer rim to the brightest
 * part.
 */
import { type Brush, downwards, type FormLook } from "../../paint/Brush.ts";
import { darker, lighter, mix } from "../../paint/colour.ts";
import { FIRE } from "../../paint/fire.ts";
import { halo } from "../../paint/lights.ts";
import { item } from "../../paint/maths.ts";
import { curve, type Path2D, points } from "../../paint/shapes.ts";

export const ROCK = "#6a4a6e";
/** The colour of black rock in shade. */
export const NIGHT = "#1f1030";
/**
 * The painters below read the first three colours by position, so their order matters.
 */
export const VIOLET_FIRE = ["#7a3aff", "#c07aff", "#f0d0ff", "#ffffff"];

/** Black rock, which glows red at its foot. */
export const rocky = (shape: Path2D, depth: number, colour = ROCK): FormLook => ({
  fill: downwards(shape, lighter(colour, 0.2), colour, mix(darker(colour, 0.25), "#a8323a", 0.35)),
  base: colour,
  dark: NIGHT,
  depth,
});

/** Molten rock in any shape. */
export function lava(brush: Brush, shape: Path2D, reach = 40, colours = FIRE): void {
  const [left, top, right, bottom] = shape.getBounds();
  const [rim, hot, bright] = [item(colours, 0), item(colours, 1), item(colours, 2)];
  brush.form(shape, { fill: hot, lineColour: "#7a1420", depth: 5, shade: 0 });
  brush.shine(() => {
    // The halo grows with the longer side: a shape of 100 by 60 with a reach of 40 gets a radius
    // of 95, which is 45 beyond its ends.
    const radius = Math.max(right - left, bottom - top) * 0.55 + reach;
    halo(brush, (left + right) / 2, (top + bottom) / 2, radius, rim, 0.6);
    brush.soft(shape, rim);
    brush.inside(shape, () => {
      brush.soft(shape, hot, 0.85, 4);
      brush.edge(shape, bright, 1, -3, 3);
    });
  });
}

/** A crack through which the heat shines. */
export function hotCrack(brush: Brush, way: string, width = 5, colours = FIRE): void {
  const line = curve(points(way), false);
  // The dark line is 4 wider than the hot one, so a burnt edge of 2 frames it on both sides
  // beneath the glow.
  brush.line(line, "#2a0f24", width + 4);
  brush.shine(() => {
    brush.line(line, item(colours, 0), width * 3, 0.5, width);
    brush.line(line, item(colours, 1), width);
    brush.line(line, item(colours, 2), width * 0.45);
  });
}
