import { type Canvas, createCanvas } from "@napi-rs/canvas";
import { lerp } from "../paint/maths.ts";
import type { Picture } from "../workshop.ts";

/** The shadow that the sun throws on the ground at a certain hour. */
export interface SunShadow {
  readonly colour: string;
  readonly strength: number;
  /** How far to the right and away from the viewer the shadow falls, for a thing with a height of 1. */
  readonly right: number;
  readonly away: number;
}

export const NOON: SunShadow = { colour: "#33206b", strength: 0.3, right: 0.24, away: 0.05 };

/** The ground is seen at a flat angle. So a circle on it is lower than it is wide, by this factor. */
const FLAT = 0.2;
/** The greatest height of a shadow's oval. The shadow of a wide building would otherwise rise above the horizon. */
const DEEPEST = 40;
/** The height of a slice of a thing, in units. */
const SLICE = 5;
const BLUR = 2.5;

/** Paints a picture on a canvas of its own, so that shadows or reflections can be made from it. */
export function paintAlone(picture: Picture, density: number): Canvas {
  const [x, y] = picture.anchor ?? [picture.width / 2, picture.height / 2];
  const canvas = createCanvas(Math.ceil(picture.width * density), Math.ceil(picture.height * density));
  const context = canvas.getContext("2d");
  context.scale(density, density);
  context.translate(x, y);
  picture.paint(context);
  return canvas;
}

/**
 * A picture with its shadow behind it. Each slice of the thing throws an oval, so that thin things have shadows, too.
 */
export function withShadow(picture: Picture, { colour, strength, right, away }: SunShadow): Picture {
  const [x, y] = picture.anchor ?? [picture.width / 2, picture.height / 2];
  const reach = Math.ceil(y * right);
  return {
    ...picture,
    width: picture.width + reach,
    anchor: [x, y],
    paint(context) {
      const density = Math.abs(context.getTransform().a);
      const thing = paintAlone(picture, density);

      const shadow = createCanvas(Math.ceil((picture.width + reach) * density), thing.height);
      const dark = shadow.getContext("2d");
      dark.scale(density, density);
      dark.translate(x, y);
      dark.fillStyle = colour;
      for (const { height, from, to } of slicesOf(thing, density, y)) {
        const [left, end] = [from - x + height * right, to - x + height * right];
        const half = (end - left) / 2;
        const [wide, deep] = [half + 2, Math.min(half * FLAT + 3, DEEPEST)];
        const middle = Math.min(-height * away, picture.height - y - deep - BLUR);
        dark.beginPath();
        dark.ellipse(lerp(left, end, 0.5), middle, wide, deep, 0, 0, Math.PI * 2);
        dark.fill();
      }
      context.save();
      context.globalAlpha = strength;
      context.filter = `blur(${(BLUR * density).toFixed(1)}px)`;
      context.drawImage(shadow, -x, -y, shadow.width / density, shadow.height / density);
      context.restore();
      context.drawImage(thing, -x, -y, thing.width / density, thing.height / density);
    },
  };
}

interface Slice {
  readonly height: number;
  readonly from: number;
  readonly to: number;
}

/** Lists where the thing is solid, from its foot to its top. */
function slicesOf(canvas: Canvas, density: number, foot: number): Slice[] {
  const { width, height } = canvas;
  const { data } = canvas.getContext("2d").getImageData(0, 0, width, height);
  const slices: Slice[] = [];
  for (let up = 0; up < foot; up += SLICE) {
    const row = Math.min(height - 1, Math.round((foot - up) * density)) * width;
    let start = -1;
    for (let column = 0; column <= width; column++) {
      const isSolid = column < width && (data[(row + column) * 4 + 3] ?? 0) > 200;
      if (isSolid && start < 0) start = column;
      if (isSolid || start < 0) continue;
      slices.push({ height: up, from: start / density, to: column / density });
      start = -1;
    }
  }
  return slices;
}
