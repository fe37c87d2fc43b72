import type { Picture } from "../workshop.ts";
import { Brush, type Painting } from "./Brush.ts";
import { type FinishLook, finish } from "./finish.ts";
import { type HourLight, relight } from "./lights.ts";

export interface SpriteFrame {
  /** The size of the picture, in units. */
  readonly width: number;
  readonly height: number;
  /** The distance of (0, 0) from the upper left corner. By default, (0, 0) is the middle. */
  readonly anchor?: readonly [x: number, y: number];
  /** How many stored pixels a unit takes. */
  readonly density?: number;
  /** How many units of the frame one unit of the painting takes. */
  readonly unit?: number;
  readonly untrimmed?: boolean;
  readonly palette?: string;
  /** How the painting gets its contour. Null leaves it as it is, for backgrounds, glow and panels. */
  readonly finish?: FinishLook | null;
  readonly light?: HourLight;
}

/** Makes a picture for the asset build. `draw` paints around the anchor, and then the sprite gets its contour. */
export function sprite(frame: SpriteFrame, draw: (brush: Brush) => void): Picture {
  const { width, height, unit = 1, untrimmed = false } = frame;
  const [x, y] = frame.anchor ?? [width / 2, height / 2];
  return {
    width,
    height,
    anchor: [x, y],
    untrimmed,
    ...(frame.density ? { density: frame.density } : {}),
    ...(frame.palette ? { palette: frame.palette } : {}),
    paint(context) {
      const { a, b } = context.getTransform();
      const density = Math.hypot(a, b) * unit;
      const brush = new Brush(width / unit, height / unit, density, x / unit, y / unit);
      draw(brush);
      let done: Painting = frame.finish === null ? brush : finish(brush, frame.finish);
      if (frame.light) done = relight(done, frame.light);
      if (done !== brush) brush.glow(done);
      const size = unit / density;
      context.drawImage(brush.canvas, -x, -y, brush.canvas.width * size, brush.canvas.height * size);
    },
  };
}
