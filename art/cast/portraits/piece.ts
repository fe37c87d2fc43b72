import { Brush } from "../../paint/Brush.ts";
import { type SpriteFrame, sprite } from "../../paint/picture.ts";
import type { Picture } from "../../workshop.ts";
import { FACE_LINE } from "../faces/features.ts";

/** Portraits are painted in the units of the faces; one of them takes so many pixels on the result board. */
export const UNIT = 1.12;
const DENSITY = 1.45;
/** Weight of the ink round every part: each moves on its own, so each has its own. */
const INK_WIDTH = 2;

/** Room for the largest part, to each side of its anchor. */
const PROBE = 420;
/** What a contour and the smooth edge need beyond the paint. */
const RIM = 5;

/** The room that a painting takes, as a frame round its anchor. */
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
  /** What lies inside a face, and light, has no ink round it. */
  readonly inked?: boolean;
  readonly density?: number;
}

/** The piece without its upper end, which fades away from `from` up to `to`: it grows out of what lies behind it. */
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

/** One part of a portrait; its frame fits by itself. */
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
