import { createCanvas } from "@napi-rs/canvas";
import type { Painting } from "../paint/Brush.ts";
import { dyed, edgeOf } from "../paint/finish.ts";

/** How far the burning rim reaches in. */
const RIM = 3.3;

/**
 * A sprite seen against a low sun that stands `towards` to its right: `dusk` lies on the side that we see, from 0 to 1,
 * and its rim burns on the side of the sun.
 */
export function backlit(picture: Painting, towards: number, dusk: number): Painting {
  const { canvas, density } = picture;
  const far = Math.hypot(towards, 200) / (RIM * density);
  const done = createCanvas(canvas.width, canvas.height);
  const ctx = done.getContext("2d");
  ctx.drawImage(canvas, 0, 0);
  ctx.globalAlpha = dusk;
  ctx.drawImage(dyed(canvas, "#4a2a8c"), 0, 0);
  ctx.globalAlpha = 0.95;
  ctx.drawImage(edgeOf(canvas, -towards / far, 170 / far, 0.7 * density, "#ffd27a"), 0, 0);
  return { ...picture, canvas: done };
}
