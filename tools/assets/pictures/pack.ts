/*
 * Puts named pictures on one page and tells where each one lies. Pictures are first merged by
 * content, then `layOut` arranges them with their rims included, and each is copied once into a
 * shared buffer. The returned places leave the rim out.
 */
import { hashOf } from "../hashOf.ts";
import { mistake } from "../mistake.ts";
import { LARGEST_PAGE, layOut, type Place } from "./layOut.ts";
import type { Pixels } from "./paintPicture.ts";

/** How many times the edge pixels of a picture are repeated around it, so that its neighbours never shine through. */
const RIM = 1;

interface Page extends Pixels {
  readonly places: ReadonlyMap<string, Place>;
}

interface Item {
  readonly names: string[];
  readonly pixels: Pixels;
  readonly width: number;
  readonly height: number;
}

function copyWithRim(source: Pixels, page: Uint32Array, pageWidth: number, left: number, top: number): void {
  // One number stands for each pixel here. The view must start at `byteOffset`, because the data
  // may be a part of a larger buffer.
  const pixels = new Uint32Array(source.data.buffer, source.data.byteOffset, source.width * source.height);
  for (let y = -RIM; y < source.height + RIM; y++) {
    // Rows outside the picture take the nearest one: in a picture 2 high, y = -1 copies row 0 and
    // y = 2 copies row 1.
    const row = Math.min(source.height - 1, Math.max(0, y)) * source.width;
    const target = (top + RIM + y) * pageWidth + left + RIM;
    page.set(pixels.subarray(row, row + source.width), target);
    page[target - 1] = pixels[row] ?? 0;
    page[target + source.width] = pixels[row + source.width - 1] ?? 0;
  }
}

/** Packs all pictures on one page. Equal pictures share a place. */
export function pack(pictures: ReadonlyMap<string, Pixels>): Page {
  const items = new Map<string, Item>();
  for (const [name, pixels] of pictures) {
    const width = pixels.width + 2 * RIM;
    const height = pixels.height + 2 * RIM;
    if (Math.max(width, height) > LARGEST_PAGE)
      mistake(
        `Picture "${name}" is ${pixels.width} x ${pixels.height} pixels and fits no page (${LARGEST_PAGE}).`,
      );
    // The width is in the key because 2 x 3 and 3 x 2 pixels can have the same bytes. With equal
    // width and bytes, the height is equal too.
    const key = `${width} ${hashOf(pixels.data)}`;
    const item = items.get(key);
    if (item) item.names.push(name);
    else items.set(key, { names: [name], pixels, width, height });
  }
  const layout =
    layOut([...items.values()]) ??
    mistake(
      `The ${items.size} pictures together fit no page of ${LARGEST_PAGE} pixels: lower their density.`,
    );

  const { width, height } = layout;
  const page = new Uint32Array(width * height);
  const places = new Map<string, Place>();
  for (const [{ names, pixels }, { x, y }] of layout.places) {
    copyWithRim(pixels, page, width, x, y);
    for (const name of names)
      places.set(name, { x: x + RIM, y: y + RIM, width: pixels.width, height: pixels.height });
  }
  return { width, height, data: new Uint8ClampedArray(page.buffer), places };
}
