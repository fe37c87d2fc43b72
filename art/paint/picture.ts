import type { Picture } from "../workshop.ts";
import { Brush } from "./Brush.ts";
import { type FinishLook, finish } from "./finish.ts";

export interface SpriteFrame {
  /** Room for the painting, in units. */
  readonly width: number;
  readonly height: number;
  /** Where (0, 0) lies, from the upper left corner; the middle where it isn't given. */
  readonly anchor?: readonly [x: number, y: number];
  /** Stored pixels a unit. */
  readonly density?: number;
  readonly untrimmed?: boolean;
  /** How the whole is finished; null leaves the painting as it is (backgrounds, glow, panels). */
  readonly finish?: FinishLook | null;
}

/** A painting as the asset build takes it: `draw` paints round the anchor, then the sprite gets its contour. */
export function sprite(frame: SpriteFrame, draw: (brush: Brush) => void): Picture {
  const { width, height, density, untrimmed = false } = frame;
  const [x, y] = frame.anchor ?? [width / 2, height / 2];
  return {
    width,
    height,
    anchor: [x, y],
    untrimmed,
    ...(density === undefined ? {} : { density }),
    paint(context) {
      const { a, b } = context.getTransform();
      const brush = new Brush(width, height, Math.hypot(a, b), x, y);
      draw(brush);
      const done = frame.finish === null ? brush : finish(brush, frame.finish);
      context.drawImage(
        done.canvas,
        -x,
        -y,
        done.canvas.width / done.density,
        done.canvas.height / done.density,
      );
    },
  };
}
