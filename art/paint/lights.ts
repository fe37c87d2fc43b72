import { createCanvas } from "@napi-rs/canvas";
import type { Brush, Painting } from "./Brush.ts";
import { alpha, darker, lighter } from "./colour.ts";
import { item, type Point } from "./maths.ts";
import { oval, type Path2D } from "./shapes.ts";

/** The light of a time of day on a sprite. Each colour comes with its strength. */
export interface HourLight {
  /** This colour multiplies the whole sprite. */
  readonly whole?: string;
  /** Light from below, such as from lava or lamps. */
  readonly low?: readonly [colour: string, strength: number];
  /** Light from the sky on the upper part. */
  readonly top?: readonly [colour: string, strength: number];
}

export function relight(picture: Painting, { whole, low, top }: HourLight): Painting {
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

/** The glow around a light. Paint it inside `brush.shine`. */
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

/** A round lamp that stays bright at night. */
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

/** The light that a thing casts on the ground around its foot. */
export function lightPool(brush: Brush, half: number, colour: string, strength = 0.7, x = 0): void {
  const draw = () =>
    brush.soft(
      oval(0, 0, half),
      { radial: [0, 0, 0, 0, 0, half], stops: [alpha(colour, 1), alpha(colour, 0.4), alpha(colour, 0)] },
      strength,
      0,
      "destination-over",
    );
  brush.shine(() => brush.at(x, 0, 0, 1, draw, 0.2));
}

interface BulbsLook {
  readonly radius?: number;
  readonly colours?: readonly string[];
  /** How far they shine, in radii. */
  readonly reach?: number;
}

/** Small lamps, each in a dark socket. */
export function bulbs(
  brush: Brush,
  places: readonly Point[],
  { radius = 6, colours = ["#ffe98a"], reach = 3.4 }: BulbsLook = {},
): void {
  for (const [x, y] of places) brush.soft(oval(x, y, radius * 1.25), "#2b1450", 0.8);
  brush.shine(() =>
    places.forEach(([x, y], i) => {
      const colour = item(colours, i);
      halo(brush, x, y, radius * reach, colour, 0.75);
      const glass = {
        radial: [x, y, 0, x, y, radius] as const,
        stops: ["#ffffff", lighter(colour, 0.6), colour],
      };
      brush.soft(oval(x, y, radius), glass);
    }),
  );
}

/** A bent tube that glows. */
export function neon(brush: Brush, line: Path2D, colour: string, width = 7): void {
  brush.line(line, darker(colour, 0.5), width + 4);
  brush.line(line, colour, width);
  brush.shine(() => {
    brush.line(line, colour, width * 2.6, 0.5, width * 0.9);
    brush.line(line, lighter(colour, 0.25), width);
    brush.line(line, "#ffffff", width * 0.4, 0.95);
  });
}
