/*
 * Compares two paintings of a kart pixel by pixel and keeps what changed, split into a left and a
 * right picture. The paintings are asked for only when the function given to `hang` is called.
 * Both canvases need the same size and layout, because pixels are matched by their index.
 */
import { createCanvas } from "@napi-rs/canvas";
import type { Picture as Painting } from "../paint/Brush.ts";
import type { Picture } from "../workshop.ts";

type Half = "left" | "right";

/**
 * A kart with rolled wheels differs from the first picture only where a tyre shows. These differences are laid over
 * it, so that wheels roll without a whole kart for each step.
 */
export function wheelPictures(
  still: () => Painting,
  rolled: () => Painting,
  hang: (painting: () => Painting) => Picture,
): Record<Half, Picture> {
  const half = (side: Half) => hang(() => difference(still(), rolled(), side));
  return { left: half("left"), right: half("right") };
}

function difference(still: Painting, rolled: Painting, side: Half): Painting {
  const { width, height } = rolled.canvas;
  const middle = Math.round(rolled.originX * rolled.density);
  const from = side === "left" ? 0 : middle;
  const before = still.canvas.getContext("2d").getImageData(0, 0, width, height).data;
  const image = rolled.canvas.getContext("2d").getImageData(0, 0, width, height);
  const now = image.data;
  const changed = new Uint8Array(width * height);
  // The outermost pixels are left out because each hit also marks its eight neighbours, which
  // would otherwise wrap to another row or fall outside the array.
  for (let y = 1; y < height - 1; y++)
    for (let x = Math.max(1, from); x < Math.min(width - 1, from + middle); x++) {
      const at = (y * width + x) * 4;
      // Alpha isn't compared. Differences of 4, 4 and 3 add up to 11 and are ignored, while 4, 4
      // and 4 count.
      const off = [0, 1, 2].reduce((sum, k) => sum + Math.abs((now[at + k] ?? 0) - (before[at + k] ?? 0)), 0);
      if (off < 12) continue;
      for (const row of [-width, 0, width])
        for (const column of [-1, 0, 1]) changed[y * width + x + row + column] = 1;
    }
  changed.forEach((is, pixel) => {
    if (!is) now[pixel * 4 + 3] = 0;
  });
  // The result gets its own canvas, so that the rolled painting stays whole for the other half.
  const canvas = createCanvas(width, height);
  canvas.getContext("2d").putImageData(image, 0, 0);
  return { ...rolled, canvas };
}
