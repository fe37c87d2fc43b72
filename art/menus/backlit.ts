import { createCanvas } from "@napi-rs/canvas";
import type { Painting } from "../paint/Brush.ts";

/**
 * A sprite seen against a low sun that stands `towards` to its right: dusk lies on the side that we see, and its rim
 * burns on the side of the sun.
 */
export function backlit(
  picture: Painting,
  towards: number,
  { dusk = 0.42, shade = "#4a2a8c", rim = "#ffd27a", width = 3.3 } = {},
): Painting {
  const { canvas, density } = picture;
  const dyed = (draw: (ctx: ReturnType<typeof canvas.getContext>) => void, colour: string) => {
    const layer = createCanvas(canvas.width, canvas.height);
    const ctx = layer.getContext("2d");
    ctx.drawImage(canvas, 0, 0);
    draw(ctx);
    ctx.globalCompositeOperation = "source-in";
    ctx.fillStyle = colour;
    ctx.fillRect(0, 0, canvas.width, canvas.height);
    return layer;
  };
  const far = Math.hypot(towards, 200) / (width * density);
  const edge = dyed((ctx) => {
    ctx.globalCompositeOperation = "destination-out";
    ctx.filter = `blur(${0.7 * density}px)`;
    ctx.drawImage(canvas, -towards / far, 170 / far);
    ctx.filter = "none";
  }, rim);
  const done = createCanvas(canvas.width, canvas.height);
  const ctx = done.getContext("2d");
  ctx.drawImage(canvas, 0, 0);
  ctx.globalAlpha = dusk;
  ctx.drawImage(
    dyed(() => {}, shade),
    0,
    0,
  );
  ctx.globalAlpha = 0.95;
  ctx.drawImage(edge, 0, 0);
  return { ...picture, canvas: done };
}
