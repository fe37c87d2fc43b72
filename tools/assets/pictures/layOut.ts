/** The largest texture that phones can take, in pixels. */
export const LARGEST_PAGE = 4096;
/** The widths that are tried for a page, as shares of the side of a square with the same area. */
const WIDTHS = Array.from({ length: 120 }, (_, step) => 0.4 * 1.012 ** step);

interface Size {
  readonly width: number;
  readonly height: number;
}

export interface Place extends Size {
  readonly x: number;
  readonly y: number;
}

interface Layout<Item> extends Size {
  readonly places: ReadonlyMap<Item, Place>;
}

/**
 * Ways to measure how large an item is. The largest items are placed first, and each page is packed best by another
 * measure.
 */
const MEASURES: readonly ((size: Size) => number)[] = [
  ({ height }) => height,
  ({ width }) => width,
  ({ width, height }) => width * height,
  ({ width, height }) => Math.max(width, height),
  ({ width, height }) => width + height,
  ({ width, height }) => width + 3 * height,
];

const right = ({ x, width }: Place) => x + width;
const bottom = ({ y, height }: Place) => y + height;
const areaOf = ({ width, height }: Size) => width * height;
/**
 * The cost of a page. Empty pixels fill the graphics card's memory, too. If two pages are nearly equal, the narrow one
 * makes the smaller file.
 */
const costOf = (page: Size) => areaOf(page) * page.width ** 0.02;

const overlap = (a: Place, b: Place) =>
  a.x < right(b) && b.x < right(a) && a.y < bottom(b) && b.y < bottom(a);
const contains = (a: Place, b: Place) =>
  a.x <= b.x && a.y <= b.y && right(a) >= right(b) && bottom(a) >= bottom(b);

/**
 * Returns the free rooms of a page after an item was placed. They are all the largest free rectangles, and may overlap,
 * so no gap is ever lost.
 */
function takeFrom(rooms: readonly Place[], taken: Place): Place[] {
  const left: Place[] = [];
  const pieces: Place[] = [];
  const keep = (x: number, y: number, width: number, height: number) => {
    if (width > 0 && height > 0) pieces.push({ x, y, width, height });
  };
  for (const room of rooms) {
    if (!overlap(room, taken)) {
      left.push(room);
      continue;
    }
    const { x, y, width, height } = room;
    keep(x, y, taken.x - x, height);
    keep(x, y, width, taken.y - y);
    keep(right(taken), y, right(room) - right(taken), height);
    keep(x, bottom(taken), width, bottom(room) - bottom(taken));
  }
  pieces.sort((a, b) => areaOf(b) - areaOf(a));
  for (const piece of pieces) if (!left.some((room) => contains(room, piece))) left.push(piece);
  return left;
}

/** Returns the highest room that can hold the item, and of equally high ones the leftmost. */
function findRoom(rooms: readonly Place[], { width, height }: Size): Place | null {
  let best: Place | null = null;
  for (const room of rooms) {
    if (room.width < width || room.height < height) continue;
    if (!best || room.y < best.y || (room.y === best.y && room.x < best.x)) best = room;
  }
  return best;
}

/** Places all items on a page. Returns null if that would cost as much as `limit`. */
function fill<Item extends Size>(items: readonly Item[], page: Size, limit: number): Layout<Item> | null {
  let rooms: Place[] = [{ x: 0, y: 0, ...page }];
  const places = new Map<Item, Place>();
  const used = { width: 1, height: 1 };
  for (const item of items) {
    const room = findRoom(rooms, item);
    if (!room) return null;
    const place = { x: room.x, y: room.y, width: item.width, height: item.height };
    places.set(item, place);
    used.width = Math.max(used.width, right(place));
    used.height = Math.max(used.height, bottom(place));
    if (costOf(used) >= limit) return null;
    rooms = takeFrom(rooms, place);
  }
  return { ...used, places };
}

/** Returns the cheapest page that was found for the items, or null if none can hold them. */
export function layOut<Item extends Size>(items: readonly Item[]): Layout<Item> | null {
  const side = Math.sqrt(items.reduce((sum, item) => sum + areaOf(item), 0));
  const widest = Math.max(1, ...items.map(({ width }) => width));
  let best: Layout<Item> | null = null;
  for (const measure of MEASURES) {
    const sorted = [...items].sort((a, b) => measure(b) - measure(a) || areaOf(b) - areaOf(a));
    for (const share of WIDTHS) {
      const width = Math.min(LARGEST_PAGE, Math.max(widest, Math.ceil(side * share)));
      const limit: number = best ? costOf(best) : Number.POSITIVE_INFINITY;
      best = fill(sorted, { width, height: LARGEST_PAGE }, limit) ?? best;
    }
  }
  return best;
}
