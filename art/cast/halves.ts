import { createCanvas } from "@napi-rs/canvas";
import type { Painting } from "../paint/Brush.ts";

export const HALVES = ["Left", "Right"] as const;
type Half = (typeof HALVES)[number];

/**
 * Returns one half of a painting. Parts at the far left and right are stored as two pictures, so that the gap between
 * them takes no room.
 */
export function halfOf(painting: Painting, half: Half): Painting {
  const { width, height } = painting.canvas;
  const middle = Math.round(painting.originX * painting.density);
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext("2d");
  ctx.beginPath();
  ctx.rect(half === "Left" ? 0 : middle, 0, middle, height);
  ctx.clip();
  ctx.drawImage(painting.canvas, 0, 0);
  return { ...painting, canvas };
}

/**
 * Returns the parts of a kart that look different after its wheels have rolled on. They are laid over the first
 * picture, so that the wheels can roll without a whole kart for each step.
 */
export function difference(still: Painting, rolled: Painting): Painting {
  const { width, height } = rolled.canvas;
  const before = still.canvas.getContext("2d").getImageData(0, 0, width, height).data;
  const image = rolled.canvas.getContext("2d").getImageData(0, 0, width, height);
  const now = image.data;
  const changed = new Uint8Array(width * height);
  for (let y = 1; y < height - 1; y++)
    for (let x = 1; x < width - 1; x++) {
      const at = (y * width + x) * 4;
      const off = [0, 1, 2].reduce((sum, k) => sum + Math.abs((now[at + k] ?? 0) - (before[at + k] ?? 0)), 0);
      if (off < 12) continue;
      for (const row of [-width, 0, width])
        for (const column of [-1, 0, 1]) changed[y * width + x + row + column] = 1;
    }
  changed.forEach((is, pixel) => {
    if (!is) now[pixel * 4 + 3] = 0;
  });
  const canvas = createCanvas(width, height);
  canvas.getContext("2d").putImageData(image, 0, 0);
  return { ...rolled, canvas };
}
