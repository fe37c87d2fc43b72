/*
 * Paints single parts of a picture, either straight onto the given brush or first onto a picture
 * of their own, which gets its finish and is then stamped at the wanted place and size.
 */
import type { Path2D } from "@napi-rs/canvas";
import { Brush, downwards, type FormLook } from "./Brush.ts";
import { darker, lighter } from "./colour.ts";
import { type FinishLook, finish } from "./finish.ts";

/** A solid part that gets darker from top to bottom. */
export function part(
  brush: Brush,
  shape: Path2D,
  colour: string,
  depth = 8,
  look: Partial<FormLook> = {},
): void {
  // `look` is spread last, so it can replace the fill and the depth too.
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.34), colour, darker(colour, 0.14)),
    base: colour,
    depth,
    line: 2.2,
    ...look,
  });
}

/** A thing with its own ink contour, painted onto a larger picture. */
export function inked(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  draw: (brush: Brush) => void,
  { turn = 0, reach = 75, look = { contour: 2 } as FinishLook, shadow = 0 } = {},
): void {
  const own = new Brush(2 * reach, 2 * reach, brush.zoom * size, reach, reach);
  own.at(0, 0, turn, 1, () => draw(own));
  // The shadow goes down first, and the finished picture is stamped over it.
  if (shadow) {
    const { ctx } = brush;
    ctx.save();
    ctx.globalAlpha *= shadow;
    ctx.shadowColor = "#1a0d3d";
    // A canvas doesn't scale shadow blur and offsets with its transform, so the zoom is applied
    // here: at zoom 2 the blur is 10.
    ctx.shadowBlur = 5 * brush.zoom;
    ctx.shadowOffsetX = 2.5 * brush.zoom;
    ctx.shadowOffsetY = 5 * brush.zoom;
    brush.stamp(own, x, y, size);
    ctx.restore();
  }
  own.glow(finish(own, look));
  brush.stamp(own, x, y, size);
}
