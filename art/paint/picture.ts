import type { Picture } from "../workshop.ts";
import { Brush, type Painting } from "./Brush.ts";
import { type FinishLook, finish } from "./finish.ts";
import { type HourLight, relight } from "./lights.ts";

export interface SpriteFrame {
  /** Room for the painting, in units. */
  readonly width: number;
  readonly height: number;
  /** Where (0, 0) lies, from the upper left corner; the middle where it isn't given. */
  readonly anchor?: readonly [x: number, y: number];
  /** Stored pixels a unit. */
  readonly density?: number;
  /** How many units of the frame one unit of the painting takes. */
  readonly unit?: number;
  readonly untrimmed?: boolean;
  readonly palette?: string;
  /** How the whole is finished; null leaves the painting as it is (backgrounds, glow, panels). */
  readonly finish?: FinishLook | null;
  readonly light?: HourLight;
}

/** A painting as the asset build takes it: `draw` paints round the anchor, then the sprite gets its contour. */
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
