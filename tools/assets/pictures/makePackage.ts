import type { PackagePage } from "../../../art/workshop.ts";
import { pack } from "./pack.ts";
import { type Pixels, paintPicture, trim } from "./paintPicture.ts";

/**
 * Clear pixels around each picture. Far away, one pixel on the screen is the mean of many stored ones, which would mix
 * neighbours.
 */
const ROOM = 6;

/** Makes the pages of a package, each with the path of its file, and the list of where each image is. */
export function makePackage(description: readonly PackagePage[]) {
  const pages = description.map(({ path, density, images }) => {
    const painted = Object.entries(images).map(([name, picture]) => {
      const pixels = paintPicture(picture, name);
      return [name, withRoom(picture.untrimmed ? pixels : trim(pixels, name))] as const;
    });
    return { path, density, page: pack(new Map(painted)) };
  });
  const atlas = {
    pages: pages.map(({ path, density, page }) => ({
      file: `/${path}`,
      w: page.width / density,
      h: page.height / density,
    })),
    regions: pages.flatMap(({ density, page }, number) =>
      [...page.places].map(([name, { x, y, width, height }]) => ({
        name,
        page: number,
        x: (x + ROOM) / density,
        y: (y + ROOM) / density,
        w: (width - 2 * ROOM) / density,
        h: (height - 2 * ROOM) / density,
      })),
    ),
  };
  return { atlas, pages: pages.map(({ path, page }) => ({ path, pixels: page })) };
}

function withRoom({ width, height, data }: Pixels): Pixels {
  const [fullWidth, fullHeight] = [width + 2 * ROOM, height + 2 * ROOM];
  const full = new Uint8ClampedArray(fullWidth * fullHeight * 4);
  for (let y = 0; y < height; y++)
    full.set(data.subarray(y * width * 4, (y + 1) * width * 4), ((y + ROOM) * fullWidth + ROOM) * 4);
  return { width: fullWidth, height: fullHeight, data: full };
}
