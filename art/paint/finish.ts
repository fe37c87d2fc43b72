import { type Canvas, createCanvas } from "@napi-rs/canvas";
import { LIGHT, type Painting } from "./Brush.ts";
import { alpha, INK } from "./colour.ts";
import { along, TURN } from "./maths.ts";

export interface FinishLook {
  /** Width of the outer contour in units. It joins all parts into one thing. */
  readonly contour?: number;
  readonly colour?: string;
  /** Strength of a warm rim on the lit side, for worlds with a low sun. */
  readonly rim?: number;
  readonly rimColour?: string;
  readonly rimWidth?: number;
  /** Strength of the violet shade towards the lower right. */
  readonly fall?: number;
}

/** Finishes a sprite: adds the common ink contour, the rim and the shade. */
export function finish(picture: Painting, look: FinishLook = {}): Painting {
  const { canvas, density } = picture;
  const { contour = 1.15, colour = INK, rim = 0, rimColour = "#fff2c4", rimWidth = 1.5, fall = 0.06 } = look;
  const done = createCanvas(canvas.width, canvas.height);
  const ctx = done.getContext("2d");
  if (contour > 0) ctx.drawImage(silhouette(canvas, contour * density, colour), 0, 0);
  ctx.drawImage(canvas, 0, 0);
  ctx.globalCompositeOperation = "source-atop";
  if (rim > 0) {
    ctx.globalAlpha = rim;
    const away = -rimWidth * density;
    ctx.drawImage(edgeOf(canvas, LIGHT[0] * away, LIGHT[1] * away, 0.5 * density, rimColour), 0, 0);
    ctx.globalAlpha = 1;
  }
  if (fall > 0) {
    const { width, height } = canvas;
    const shade = ctx.createLinearGradient(width * 0.25, height * 0.1, width * 0.8, height);
    shade.addColorStop(0.35, alpha("#3c146e", 0));
    shade.addColorStop(1, alpha("#3c146e", fall));
    ctx.fillStyle = shade;
    ctx.fillRect(0, 0, width, height);
  }
  return { ...picture, canvas: done };
}

/** The outline of a picture in one colour, grown by `radius` pixels. */
export function silhouette(canvas: Canvas, radius: number, colour = INK): Canvas {
  const grown = createCanvas(canvas.width, canvas.height);
  const ctx = grown.getContext("2d");
  for (const angle of along(20, (t) => t * TURN, true))
    ctx.drawImage(canvas, Math.cos(angle) * radius, Math.sin(angle) * radius);
  dye(ctx, colour);
  return grown;
}

/** The edge of a picture in one colour: the part that a copy, moved by (dx, dy), doesn't cover. */
export function edgeOf(canvas: Canvas, dx: number, dy: number, blur: number, colour: string): Canvas {
  const edge = createCanvas(canvas.width, canvas.height);
  const ctx = edge.getContext("2d");
  ctx.drawImage(canvas, 0, 0);
  ctx.globalCompositeOperation = "destination-out";
  ctx.filter = `blur(${blur}px)`;
  ctx.drawImage(canvas, dx, dy);
  ctx.filter = "none";
  dye(ctx, colour);
  return edge;
}

/** Returns a copy of a picture in a single colour. */
export function dyed(canvas: Canvas, colour: string): Canvas {
  const copy = createCanvas(canvas.width, canvas.height);
  const ctx = copy.getContext("2d");
  ctx.drawImage(canvas, 0, 0);
  dye(ctx, colour);
  return copy;
}

function dye(ctx: ReturnType<Canvas["getContext"]>, colour: string): void {
  ctx.globalCompositeOperation = "source-in";
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, ctx.canvas.width, ctx.canvas.height);
}
