import { type Brush, downwards, type FormLook } from "../../paint/Brush.ts";
import { lerp, type Point } from "../../paint/maths.ts";
import { type Path2D, path } from "../../paint/shapes.ts";

/** How a mass of snow is painted. Its shade is blue. */
export const snowy = (shape: Path2D, depth: number): FormLook => ({
  fill: downwards(shape, "#ffffff", "#eef7ff", "#b9d5f6"),
  base: "#eef7ff",
  dark: "#86abe6",
  depth,
});

/** The snow at the foot of everything in this world. */
export function drift(brush: Brush, x: number, y: number, half: number, height: number): void {
  const shape = path(
    `M${x - half} ${y}Q${x - half * 0.7} ${y - height * 0.9} ${x - half * 0.1} ${y - height}Q${x + half * 0.7} ${y - height * 0.9} ${x + half} ${y}Q${x} ${y + height * 0.16} ${x - half} ${y}Z`,
  );
  brush.form(shape, snowy(shape, Math.min(14, height * 0.4)));
}

/** Icicles along an edge. */
export function icicles(brush: Brush, from: Point, to: Point, count: number, length: number): void {
  for (let i = 0; i < count; i++) {
    const t = (i + 0.5) / count;
    const [x, y] = [lerp(from[0], to[0], t), lerp(from[1], to[1], t)];
    const drop = length * (0.5 + ((i * 37) % 10) / 14);
    brush.form(path(`M${x - 4} ${y - 2}H${x + 4}L${x + 0.5} ${y + drop}Z`), {
      fill: "#d4efff",
      line: 1,
      depth: 2,
    });
  }
}
