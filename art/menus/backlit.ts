import { createCanvas } from "@napi-rs/canvas";
import type { Painting } from "../paint/Brush.ts";
import { dyed, edgeOf } from "../paint/finish.ts";

/** How far the bright rim reaches into the picture. */
const RIM = 3.3;

/**
 * Shows a sprite against a low sun, which is `towards` pixels to its right. `dusk`, from 0 to 1, says how dark the side
 * is that we see. The rim is bright on the side of the sun.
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
