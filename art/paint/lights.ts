import { createCanvas } from "@napi-rs/canvas";
import type { Brush, Picture } from "./Brush.ts";
import { alpha } from "./colour.ts";
import { oval } from "./shapes.ts";

/** The light of an hour on a sprite: colours with their strength. */
export interface HourLight {
  /** The whole sprite is multiplied with it. */
  readonly whole?: string;
  /** Light from below: lava, lamps. */
  readonly low?: readonly [colour: string, strength: number];
  /** Light of the sky on the upper part. */
  readonly top?: readonly [colour: string, strength: number];
}

export function relight(picture: Picture, { whole, low, top }: HourLight): Picture {
  const { width, height } = picture.canvas;
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext("2d");
  const wash = (fill: string | CanvasGradient, blend: GlobalCompositeOperation) => {
    ctx.globalCompositeOperation = blend;
    ctx.fillStyle = fill;
    ctx.fillRect(0, 0, width, height);
  };
  const fade = ([colour, strength]: readonly [string, number], from: number, to: number) => {
    const gradient = ctx.createLinearGradient(0, height * from, 0, height * to);
    gradient.addColorStop(0, alpha(colour, strength));
    gradient.addColorStop(1, alpha(colour, 0));
    return gradient;
  };
  ctx.drawImage(picture.canvas, 0, 0);
  if (whole) wash(whole, "multiply");
  if (low) wash(fade(low, 1, 0.45), "screen");
  if (top) wash(fade(top, 0, 0.6), "soft-light");
  ctx.globalCompositeOperation = "destination-in";
  ctx.drawImage(picture.canvas, 0, 0);
  return { ...picture, canvas };
}

/** The glow round a light; paint it inside `brush.shine`. */
export function halo(brush: Brush, x: number, y: number, radius: number, colour: string, strength = 0.8) {
  const fill = {
    radial: [x, y, 0, x, y, radius] as const,
    stops: [
      [0, alpha(colour, strength)],
      [0.35, alpha(colour, strength * 0.45)],
      [1, alpha(colour, 0)],
    ] as const,
  };
  brush.soft(oval(x, y, radius), fill, 1, 0, "screen");
}

/** Round lamp that stays bright at night. */
export function lamp(brush: Brush, x: number, y: number, radius: number, colour = "#ffd46a", reach = 4) {
  const glass = (stops: readonly string[], size: number) => ({
    radial: [x - radius * 0.3, y - radius * 0.3, 0, x, y, radius * size] as const,
    stops,
  });
  brush.form(oval(x, y, radius), {
    fill: glass(["#fffbe0", colour], 1),
    base: colour,
    line: 1.4,
    depth: radius * 0.4,
  });
  brush.shine(() => {
    halo(brush, x, y, radius * reach, colour);
    brush.soft(oval(x, y, radius * 0.82), glass(["#ffffff", "#fff6c8", colour], 0.82));
  });
}
