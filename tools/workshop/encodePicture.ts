import type { Pixels } from "./paintPicture.ts";
import { encodeTrueColour } from "./png.ts";

/**
 * Gives empty pixels beside painted ones the colour of their neighbours. The graphics card mixes neighbours where
 * a picture is scaled or turned, and would draw a dark seam round everything bright.
 */
function bleed({ width, height, data }: Pixels): Pixels {
  const grown = new Uint8ClampedArray(data);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      if (data[at + 3] !== 0) continue;
      let [r, g, b, total] = [0, 0, 0, 0];
      for (let nearY = Math.max(0, y - 1); nearY <= Math.min(height - 1, y + 1); nearY++) {
        for (let nearX = Math.max(0, x - 1); nearX <= Math.min(width - 1, x + 1); nearX++) {
          const near = (nearY * width + nearX) * 4;
          const alpha = data[near + 3] ?? 0;
          r += (data[near] ?? 0) * alpha;
          g += (data[near + 1] ?? 0) * alpha;
          b += (data[near + 2] ?? 0) * alpha;
          total += alpha;
        }
      }
      if (total > 0) grown.set([r / total, g / total, b / total], at);
    }
  }
  return { width, height, data: grown };
}

export const encodePicture = (pixels: Pixels): Uint8Array => encodeTrueColour(bleed(pixels));
