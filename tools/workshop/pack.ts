/*
 * Packs named pictures on a single texture page. `pack` merges equal pictures, sorts them, has
 * `layOut` try several page widths, and keeps the layout with the smallest area; `copyWithRim`
 * then draws each picture at its spot. Sizes and spots include the rim during layout, while the
 * places handed out leave it off.
 */
import { createHash } from "node:crypto";
import { mistake } from "./mistake.ts";
import type { Pixels } from "./paintPicture.ts";

/** The largest texture that phones take. */
const LARGEST_PAGE = 4096;
/** Every picture's edge pixels are repeated once around it, so that neighbours never shine through. */
const RIM = 1;

export interface Place {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

export interface Page extends Pixels {
  readonly places: ReadonlyMap<string, Place>;
}

/**
 * One set of pixels under all its names. `width` and `height` include the rim on both sides,
 * unlike those in `pixels`.
 */
interface Item {
  readonly names: string[];
  readonly pixels: Pixels;
  readonly width: number;
  readonly height: number;
}

/** Lays the items on a skyline: each as low as it fits, then as far left. Gives null where they don't fit. */
function layOut(
  items: readonly Item[],
  pageWidth: number,
): { spots: readonly [number, number][]; height: number } | null {
  // For each column, the first row that is still free below everything laid so far.
  const skyline = new Uint16Array(pageWidth);
  const spots: [number, number][] = [];
  let pageHeight = 0;
  for (const { width, height } of items) {
    if (width > pageWidth) return null;
    let [bestX, bestY] = [0, Number.POSITIVE_INFINITY];
    // With levels 5, 5, 0, 0 and an item 2 wide, x = 0 gives a top of 5. The search then jumps to
    // x = 2, finds 0, and takes that spot.
    for (let x = 0; x + width <= pageWidth; ) {
      let top = 0;
      let highest = x;
      for (let column = x; column < x + width && top < bestY; column++) {
        const level = skyline[column] ?? 0;
        // With ">=" the last of equally high columns is remembered, which makes the jump below as
        // long as possible.
        if (level >= top) {
          top = level;
          highest = column;
        }
      }
      // Only a lower top replaces the best, so among equals the leftmost stays.
      if (top < bestY) [bestX, bestY] = [x, top];
      // Nothing lower can start before the column that is in the way.
      const blocked = skyline[highest];
      x = highest + 1;
      while (x < pageWidth && skyline[x] === blocked) x++;
    }
    if (bestY + height > LARGEST_PAGE) return null;
    spots.push([bestX, bestY]);
    skyline.fill(bestY + height, bestX, bestX + width);
    pageHeight = Math.max(pageHeight, bestY + height);
  }
  return { spots, height: pageHeight };
}

function copyWithRim(source: Pixels, page: Uint32Array, pageWidth: number, left: number, top: number): void {
  // Views four bytes as one number per pixel. The data must start at a multiple of 4 bytes, or the
  // constructor throws.
  const pixels = new Uint32Array(source.data.buffer, source.data.byteOffset, source.width * source.height);
  for (let y = -RIM; y < source.height + RIM; y++) {
    // Rows outside the picture repeat the nearest one: y = -1 reads row 0. With the two side
    // pixels below, this fills the corners, too.
    const row = Math.min(source.height - 1, Math.max(0, y)) * source.width;
    const target = (top + RIM + y) * pageWidth + left + RIM;
    page.set(pixels.subarray(row, row + source.width), target);
    page[target - 1] = pixels[row] ?? 0;
    page[target + source.width] = pixels[row + source.width - 1] ?? 0;
  }
}

/** Packs all pictures on one page; equal ones share their place. */
export function pack(pictures: ReadonlyMap<string, Pixels>): Page {
  const items = new Map<string, Item>();
  for (const [name, pixels] of pictures) {
    const width = pixels.width + 2 * RIM;
    const height = pixels.height + 2 * RIM;
    if (Math.max(width, height) > LARGEST_PAGE)
      mistake(
        `Picture "${name}" is ${pixels.width} x ${pixels.height} pixels and fits no page (${LARGEST_PAGE}).`,
      );
    // The width belongs to the key because 2 x 8 and 4 x 4 pixels of one colour have the same
    // bytes.
    const key = `${width} ${createHash("md5").update(pixels.data).digest("hex")}`;
    const item = items.get(key);
    if (item) item.names.push(name);
    else items.set(key, { names: [name], pixels, width, height });
  }
  // Tall items first leave fewer gaps under later ones. `spots` follows this order, and the
  // drawing below relies on it.
  const sorted = [...items.values()].sort((a, b) => b.height - a.height || b.width - a.width);
  const area = sorted.reduce((sum, { width, height }) => sum + width * height, 0);
  const widest = sorted.reduce((most, { width }) => Math.max(most, width), 1);

  let best: { width: number; height: number; spots: readonly [number, number][] } | null = null;
  // An area of 10000 tries widths from about 70 to 200, but none narrower than the widest item or
  // wider than the largest page.
  for (let factor = 0.7; factor <= 2; factor += 0.1) {
    const width = Math.min(LARGEST_PAGE, Math.max(widest, Math.ceil(Math.sqrt(area) * factor)));
    const layout = layOut(sorted, width);
    if (layout && (!best || width * layout.height < best.width * best.height)) best = { width, ...layout };
  }
  if (!best)
    return mistake(
      `The ${sorted.length} pictures together fit no page of ${LARGEST_PAGE} pixels: lower their density.`,
    );

  const { width, height, spots } = best;
  // Without pictures the layout has height 0; one row keeps the page from being empty.
  const page = new Uint32Array(width * Math.max(1, height));
  const places = new Map<string, Place>();
  // A 10 x 10 picture laid at 0, 0 gets the place 1, 1 with size 10 x 10, and so does every other
  // name of the same pixels.
  sorted.forEach(({ names, pixels }, index) => {
    const [x, y] = spots[index] ?? [0, 0];
    copyWithRim(pixels, page, width, x, y);
    for (const name of names)
      places.set(name, { x: x + RIM, y: y + RIM, width: pixels.width, height: pixels.height });
  });
  return { width, height: Math.max(1, height), data: new Uint8ClampedArray(page.buffer), places };
}
