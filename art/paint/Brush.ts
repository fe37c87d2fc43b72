import { type Canvas, createCanvas, type Path2D, type SKRSContext2D } from "@napi-rs/canvas";
import { chroma, contour, darker, lighter, mix, quotient, toLab } from "./colour.ts";
import { clamp, type Point } from "./maths.ts";
import { box } from "./shapes.ts";

/** The direction of the light in all pictures. It comes from the upper left, a little behind the viewer. */
export const LIGHT: Point = [-0.62, -0.78];

/** With these blends, painting a shape also changes what lies outside it. */
const CLEARS_AROUND: ReadonlySet<GlobalCompositeOperation> = new Set([
  "source-in",
  "source-out",
  "destination-in",
  "destination-atop",
  "copy",
]);

/** Colours that are spread evenly, or colours with places from 0 to 1. */
export type Stops = readonly (string | readonly [place: number, colour: string])[];
export type Fill =
  | string
  | { readonly linear: readonly [x0: number, y0: number, x1: number, y1: number]; readonly stops: Stops }
  | {
      readonly radial: readonly [x0: number, y0: number, r0: number, x1: number, y1: number, r1: number];
      readonly stops: Stops;
    };

/** Colours from the top of a shape to its bottom. */
export function downwards(shape: Path2D, ...stops: Stops): Fill {
  const [, top, , bottom] = shape.getBounds();
  return { linear: [0, top, 0, bottom], stops };
}

/** Colours from the left edge of a shape to its right edge. */
export function rightwards(shape: Path2D, ...stops: Stops): Fill {
  const [left, , right] = shape.getBounds();
  return { linear: [left, 0, right, 0], stops };
}

export interface FormLook {
  readonly fill: Fill;
  /** The part's main colour. Its contour, shade and light follow from it. Needed if `fill` is a gradient. */
  readonly base?: string;
  /** How thick the part looks, in units. Shade and light reach this far in from its edge. */
  readonly depth?: number;
  /** Width of the inner contour. 0 leaves it out. */
  readonly line?: number;
  readonly lineColour?: string;
  /** Strength of shade and light. 0 leaves the part flat. */
  readonly shade?: number;
  /** The colour of the shade, if the automatic one doesn't suit. */
  readonly dark?: string;
  readonly alpha?: number;
  /** Paints markings, which are clipped to the part and shaded with it. */
  readonly marks?: () => void;
  /** Paints gloss and anything else over the shading, clipped to the part. */
  readonly gloss?: () => void;
}

/** Paints everything: each part of each picture of the game goes through `form`, `soft` or `line`. */
export class Brush {
  readonly canvas: Canvas;
  readonly ctx: SKRSContext2D;
  /** Width of the inner contours, in units. */
  lineWidth = 1.7;
  private readonly lights: (() => void)[] = [];

  /**
   * Makes a picture of width x height units, with `density` pixels for each unit. (originX, originY) is the distance of
   * its point (0, 0) from the upper left corner.
   */
  constructor(
    readonly width: number,
    readonly height: number,
    readonly density = 1,
    readonly originX = 0,
    readonly originY = 0,
  ) {
    this.canvas = createCanvas(Math.ceil(width * density), Math.ceil(height * density));
    this.ctx = this.canvas.getContext("2d");
    this.ctx.lineJoin = "round";
    this.ctx.lineCap = "round";
    this.ctx.imageSmoothingQuality = "high";
    this.ctx.scale(density, density);
    this.ctx.translate(originX, originY);
  }

  /** How many pixels a unit takes now, after all transforms. */
  get zoom(): number {
    const { a, b, c, d } = this.ctx.getTransform();
    return Math.sqrt(Math.abs(a * d - b * c));
  }

  /** Paints around (x, y), turned and scaled. */
  at(x: number, y: number, turn: number, scale: number, draw: () => void, scaleY = scale): void {
    this.ctx.save();
    this.ctx.translate(x, y);
    if (turn) this.ctx.rotate(turn);
    if (scale !== 1 || scaleY !== 1) this.ctx.scale(scale, scaleY);
    draw();
    this.ctx.restore();
  }

  /** Paints around (x, y). */
  moved(x: number, y: number, draw: () => void): void {
    this.at(x, y, 0, 1, draw);
  }

  /**
   * For things that come in pairs. Paints them as they are on the right (side 1), or mirrored on the left (side -1).
   */
  flipped(side: number, draw: () => void): void {
    this.at(0, 0, 0, side, draw, 1);
  }

  /** Paints only inside a shape. */
  inside(shape: Path2D, draw: () => void): void {
    this.ctx.save();
    this.ctx.clip(shape);
    draw();
    this.ctx.restore();
  }

  /** Fills a shape flatly, for markings, glow, gloss and cast shadows. A `blur` above 0 makes its edge soft. */
  soft(shape: Path2D, fill: Fill, alpha = 1, blur = 0, blend?: GlobalCompositeOperation): void {
    const { ctx } = this;
    ctx.save();
    ctx.globalAlpha *= alpha;
    if (blend) ctx.globalCompositeOperation = blend;
    if (blur > 0 && !(blend && CLEARS_AROUND.has(blend))) this.narrow(shape, blur * 3);
    this.blur(blur);
    ctx.fillStyle = this.style(fill);
    ctx.fill(shape);
    ctx.restore();
  }

  line(shape: Path2D, colour: Fill, width: number, alpha = 1, blur = 0): void {
    const { ctx } = this;
    ctx.save();
    ctx.globalAlpha *= alpha;
    ctx.lineWidth = width;
    ctx.strokeStyle = this.style(colour);
    if (blur > 0) this.narrow(shape, width + blur * 3);
    this.blur(blur);
    ctx.stroke(shape);
    ctx.restore();
  }

  /** Paints one solid part, always in this order: contour, fill, markings, shade, lit edge, gloss. */
  form(shape: Path2D, look: FormLook): void {
    const { ctx } = this;
    const base = look.base ?? (typeof look.fill === "string" ? look.fill : "#888888");
    const width = look.line ?? this.lineWidth;
    ctx.save();
    ctx.globalAlpha *= look.alpha ?? 1;
    if (width > 0) {
      ctx.strokeStyle = look.lineColour ?? contour(base);
      ctx.lineWidth = width * 2;
      ctx.stroke(shape);
    }
    ctx.fillStyle = this.style(look.fill);
    ctx.fill(shape);
    ctx.clip(shape);
    if (look.marks) this.moved(0, 0, look.marks);
    this.model(shape, base, look.depth ?? 10, look.shade ?? 1, look.dark ?? darker(base, 0.62));
    look.gloss?.();
    ctx.restore();
  }

  /** Paints the soft shadow that a part throws on what is already painted. */
  contact(shape: Path2D, alpha = 0.5, blur = 4, colour = "#2a0f4a"): void {
    this.soft(shape, colour, alpha, blur, "source-atop");
  }

  /**
   * Paints a strip along the inner edge of a shape. It lies on the shaded side if `reach` is above 0, on the lit side
   * if it is below 0.
   */
  edge(
    shape: Path2D,
    colour: string,
    alpha: number,
    reach: number,
    blur: number,
    blend?: GlobalCompositeOperation,
  ): void {
    const [left, top, right, bottom] = shape.getBounds();
    const margin = 40 + Math.abs(reach) * 2 + blur * 3;
    const outside = box(left - margin, top - margin, right - left + 2 * margin, bottom - top + 2 * margin, 0);
    outside.addPath(shape);
    const [x, y] = this.onScreen(LIGHT[0] * reach, LIGHT[1] * reach);
    const { ctx } = this;
    ctx.save();
    if (blend) ctx.globalCompositeOperation = blend;
    ctx.globalAlpha *= alpha;
    this.blur(blur);
    ctx.fillStyle = colour;
    ctx.translate(x, y);
    ctx.fill(outside, "evenodd");
    ctx.restore();
  }

  /**
   * Remembers a light until `glow`. Lamps and lava are painted after the light of the hour, so that they stay bright.
   */
  shine(draw: () => void): void {
    const place = this.ctx.getTransform();
    this.lights.push(() => {
      this.ctx.save();
      this.ctx.setTransform(place);
      draw();
      this.ctx.restore();
    });
  }

  /** Replaces the picture with its finished version, then paints the lights that `shine` has remembered. */
  glow(finished: Painting): void {
    this.ctx.save();
    this.ctx.resetTransform();
    this.ctx.clearRect(0, 0, this.canvas.width, this.canvas.height);
    this.ctx.drawImage(finished.canvas, 0, 0);
    this.ctx.restore();
    for (const light of this.lights) light();
  }

  /** Paints another picture onto this one, with its point (0, 0) at (x, y). */
  stamp(picture: Painting, x = 0, y = 0, scale = 1): void {
    const { canvas, density, originX, originY } = picture;
    this.ctx.drawImage(
      canvas,
      x - originX * scale,
      y - originY * scale,
      (canvas.width / density) * scale,
      (canvas.height / density) * scale,
    );
  }

  style(fill: Fill): string | CanvasGradient {
    if (typeof fill === "string") return fill;
    const gradient =
      "linear" in fill
        ? this.ctx.createLinearGradient(...fill.linear)
        : this.ctx.createRadialGradient(...fill.radial);
    fill.stops.forEach((stop, i) => {
      if (typeof stop === "string") gradient.addColorStop(i / Math.max(1, fill.stops.length - 1), stop);
      else gradient.addColorStop(stop[0], stop[1]);
    });
    return gradient;
  }

  /**
   * Clips to the surroundings of a shape. A blur works on the whole clipped area, so this makes it a hundred times
   * faster.
   */
  private narrow(shape: Path2D, room: number): void {
    const [left, top, right, bottom] = shape.getBounds();
    this.ctx.clip(box(left - room, top - room, right - left + 2 * room, bottom - top + 2 * room, 0));
  }

  blur(radius: number): void {
    this.ctx.filter = radius > 0 ? `blur(${(radius * this.zoom).toFixed(2)}px)` : "none";
  }

  /** Paints the light and shade of a part. The shade multiplies, so that markings keep their own colour in it. */
  private model(shape: Path2D, base: string, depth: number, strength: number, dark: string): void {
    if (!strength) return;
    const strong = chroma(base);
    const cool = strong < 0.05 || toLab(base)[2] < 0;
    const core = mix(quotient(dark, base), "#bd93ac", 0.5 * clamp((strong - 0.13) / 0.07));
    const bounce = mix(base, cool ? "#a9c4ff" : "#ffb3a0", 0.45);
    this.edge(shape, core, 0.62 * strength, depth * 0.62, depth * 0.42, "multiply");
    this.edge(shape, bounce, 0.3 * strength, depth * 0.13, depth * 0.11);
    this.edge(shape, "#ffffff", 0.95 * strength, -depth * 0.26, depth * 0.22, "soft-light");
    this.edge(shape, lighter(base, 0.8), 0.3 * strength, -depth * 0.16, depth * 0.13);
  }

  /**
   * Turns a direction on the screen into one under the current transform, because the light doesn't turn with a part.
   */
  private onScreen(dx: number, dy: number): Point {
    const { a, b, c, d } = this.ctx.getTransform();
    const area = a * d - b * c;
    const [x, y] = [dx * this.zoom, dy * this.zoom];
    return [(d * x - c * y) / area, (-b * x + a * y) / area];
  }
}

/**
 * A painted picture. (originX, originY) is the distance of its point (0, 0) from the upper left corner, in units. The
 * build's `Picture` only knows how to paint one.
 */
export type Painting = Pick<Brush, "canvas" | "density" | "originX" | "originY">;
