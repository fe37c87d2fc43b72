import { Brush } from "../../paint/Brush.ts";
import { type SpriteFrame, sprite } from "../../paint/picture.ts";
import type { Picture } from "../../workshop.ts";
import { FACE_LINE } from "../faces/features.ts";

/** Portraits are painted in the units of the faces. On the result board, one of these takes this many pixels. */
export const UNIT = 1.12;
const DENSITY = 1.45;
/** Width of the ink around each part. Every part moves on its own, so each has its own ink. */
const INK_WIDTH = 2;

/** How far the largest part may reach from its anchor. */
const PROBE = 420;
/** The extra room for the contour and the smooth edge. */
const RIM = 5;

/** Returns the size and the anchor of the picture that a painting needs. */
function measure(draw: (brush: Brush) => void): Pick<SpriteFrame, "width" | "height" | "anchor"> {
  const density = 0.5;
  const probe = new Brush(2 * PROBE, 2 * PROBE, density, PROBE, PROBE);
  probe.lineWidth = FACE_LINE;
  draw(probe);
  const { width, height } = probe.canvas;
  const { data } = probe.ctx.getImageData(0, 0, width, height);
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      if ((data[(y * width + x) * 4 + 3] ?? 0) < 4) continue;
      left = Math.min(left, x);
      right = Math.max(right, x + 1);
      top = Math.min(top, y);
      bottom = Math.max(bottom, y + 1);
    }
  const from = (edge: number) => PROBE - edge / density + RIM;
  const to = (edge: number) => edge / density - PROBE + RIM;
  return {
    width: (from(left) + to(right)) * UNIT,
    height: (from(top) + to(bottom)) * UNIT,
    anchor: [from(left) * UNIT, from(top) * UNIT],
  };
}

interface PieceLook {
  /** False for light, and for parts inside a face, which have no ink round them. */
  readonly inked?: boolean;
  readonly density?: number;
}

/**
 * Fades out the upper end of a piece between `to` and `from`, so that the piece seems to grow out of what is behind it.
 */
export const rootless = (picture: Picture, from: number, to: number): Picture => ({
  ...picture,
  paint(context) {
    picture.paint(context);
    const fade = context.createLinearGradient(0, from * UNIT, 0, to * UNIT);
    fade.addColorStop(0, "#0000");
    fade.addColorStop(1, "#000");
    context.globalCompositeOperation = "destination-out";
    context.fillStyle = fade;
    context.fillRect(-PROBE, -PROBE, 2 * PROBE, 2 * PROBE);
  },
});

/** One part of a portrait. The size of its picture is worked out. */
export function piece(
  draw: (brush: Brush) => void,
  { inked = true, density = DENSITY }: PieceLook = {},
): Picture {
  return sprite(
    {
      ...measure(draw),
      unit: UNIT,
      density,
      finish: inked ? { contour: INK_WIDTH, fall: 0.05 } : null,
    },
    (brush) => {
      brush.lineWidth = FACE_LINE;
      draw(brush);
    },
  );
}
