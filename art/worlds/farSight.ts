import type { Brush, Fill } from "../paint/Brush.ts";
import { alpha } from "../paint/colour.ts";
import { sprite } from "../paint/picture.ts";
import { box } from "../paint/shapes.ts";
import type { Decoration } from "./Decoration.ts";
import { paintAlone } from "./shadow.ts";
import { SKY } from "./World.ts";

/** The ground below the horizon, from `top` on. It shows where the road leads downhill. */
export const farGround = (brush: Brush, top: number, fill: Fill): void =>
  brush.soft(box(SKY.left, top, SKY.right - SKY.left, SKY.bottom, 0), fill);

interface Distance {
  /** The place of the thing's foot in the sky's picture. */
  readonly at: readonly [x: number, y: number];
  readonly size: number;
  /** The colour of the air in front of the thing, and how much of the thing it hides at the top and at the foot. */
  readonly haze: string;
  readonly fade: readonly [top: number, foot: number];
}

/** Paints a decoration into the distant land, where it can be seen from the whole lap. */
export function farSight<Look extends string>(
  brush: Brush,
  thing: Decoration<Look>,
  look: NoInfer<Look>,
  { at: [x, y], size, haze, fade }: Distance,
): void {
  const [left = 0, up = 0, right = 0, down = 0] = thing.room.map((reach = 0) => reach * size);
  const [width, height] = [left + right, up + down];
  const frame = { width, height, anchor: [left, up] as const, unit: size, finish: { contour: 0 } };
  const canvas = paintAlone(sprite(frame, thing.looks[look]), brush.density);
  const context = canvas.getContext("2d");
  const air = context.createLinearGradient(0, -up, 0, down);
  for (const [place, cover] of fade.entries()) air.addColorStop(place, alpha(haze, cover));
  context.globalCompositeOperation = "source-atop";
  context.fillStyle = air;
  context.fillRect(-left, -up, width, height);
  brush.ctx.drawImage(canvas, x - left, y - up, width, height);
}
