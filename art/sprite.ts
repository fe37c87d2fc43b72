import { Brush } from "./paint/Brush.ts";
import { type FinishLook, finish } from "./paint/finish.ts";
import type { Picture } from "./workshop.ts";

/**
 * A picture painted with the game's brush. It gets the common ink contour, which needs two units of room around
 * the paint; `null` as the look leaves it as it is painted.
 */
export function sprite(
  size: Omit<Picture, "paint">,
  draw: (brush: Brush) => void,
  look: FinishLook | null = {},
): Picture {
  const { width, height, density = 1, anchor: [anchorX, anchorY] = [width / 2, height / 2] } = size;
  return {
    ...size,
    paint(context) {
      const brush = new Brush(width, height, density, anchorX, anchorY);
      draw(brush);
      const { canvas } = look ? finish(brush, look) : brush;
      context.drawImage(canvas, -anchorX, -anchorY, canvas.width / density, canvas.height / density);
    },
  };
}
