import type { Pixels } from "./paintPicture.ts";
import type { Indexed } from "./png.ts";

const COLOURS = 256;
const ROUNDS = 3;
/**
 * How much of a pixel's error is passed on to its neighbours. All of it would make a noisy picture that is hard to
 * compress.
 */
const DITHER = 0.75;

/**
 * A colour as eyes see it: red, green and blue are multiplied with alpha, and all four are weighted, so that plain
 * distances can be compared.
 */
class Shade {
  /** How many pixels have this colour. */
  count = 0;

  constructor(
    public r = 0,
    public g = 0,
    public b = 0,
    public a = 0,
  ) {}

  add(other: Shade, times: number): void {
    this.r += other.r * times;
    this.g += other.g * times;
    this.b += other.b * times;
    this.a += other.a * times;
    this.count += times;
  }

  mean(): Shade {
    const { r, g, b, a, count } = this;
    return new Shade(r / count, g / count, b / count, a / count);
  }

  distance(r: number, g: number, b: number, a: number): number {
    return (this.r - r) ** 2 + (this.g - g) ** 2 + (this.b - b) ** 2 + (this.a - a) ** 2;
  }
}

const AXES = ["r", "g", "b", "a"] as const;
const WEIGHT = { r: 1, g: 1.4, b: 0.75, a: 1.2 };

/** Collects the colours of a picture. Nearly equal ones count as one. */
function collect(data: Uint8ClampedArray): Shade[] {
  const buckets = new Map<number, Shade>();
  const pixel = new Shade();
  for (let at = 0; at < data.length; at += 4) {
    const a = data[at + 3] ?? 0;
    const r = ((data[at] ?? 0) * a) / 255;
    const g = ((data[at + 1] ?? 0) * a) / 255;
    const b = ((data[at + 2] ?? 0) * a) / 255;
    const key = ((r >> 2) << 18) | ((g >> 2) << 12) | ((b >> 2) << 6) | (a >> 2);
    let bucket = buckets.get(key);
    if (!bucket) {
      bucket = new Shade();
      buckets.set(key, bucket);
    }
    pixel.r = r * WEIGHT.r;
    pixel.g = g * WEIGHT.g;
    pixel.b = b * WEIGHT.b;
    pixel.a = a * WEIGHT.a;
    bucket.add(pixel, 1);
  }
  return [...buckets.values()].map((bucket) => {
    const shade = bucket.mean();
    shade.count = bucket.count;
    return shade;
  });
}

/** A group of colours that share one entry of the palette. */
class Group {
  readonly centre: Shade;
  /** The sum of squared distances along the axis on which the colours are furthest apart. */
  readonly spread: number;
  private readonly axis: (typeof AXES)[number];

  constructor(private readonly members: readonly Shade[]) {
    const sum = new Shade();
    for (const member of members) sum.add(member, member.count);
    this.centre = sum.mean();
    const spreads = AXES.map((axis) =>
      members.reduce((total, member) => total + member.count * (member[axis] - this.centre[axis]) ** 2, 0),
    );
    this.spread = Math.max(...spreads);
    this.axis = AXES[spreads.indexOf(this.spread)] ?? "r";
  }

  split(): [Group, Group] {
    const { members, axis, centre } = this;
    return [
      new Group(members.filter((member) => member[axis] <= centre[axis])),
      new Group(members.filter((member) => member[axis] > centre[axis])),
    ];
  }
}

function nearest(palette: readonly Shade[], r: number, g: number, b: number, a: number): number {
  let best = 0;
  let least = Number.POSITIVE_INFINITY;
  for (let index = 0; index < palette.length; index++) {
    const distance = palette[index]!.distance(r, g, b, a);
    if (distance < least) {
      least = distance;
      best = index;
    }
  }
  return best;
}

function choosePalette(shades: readonly Shade[]): Shade[] {
  const groups = [new Group(shades)];
  while (groups.length < COLOURS) {
    const widest = groups.reduce(
      (best, group, index) => (group.spread > (groups[best]?.spread ?? 0) ? index : best),
      0,
    );
    const group = groups[widest];
    if (!group || group.spread < 1e-6) break;
    groups.splice(widest, 1, ...group.split());
  }
  let palette = groups.map(({ centre }) => centre);
  for (let round = 0; round < ROUNDS; round++) {
    const sums = palette.map(() => new Shade());
    for (const shade of shades)
      sums[nearest(palette, shade.r, shade.g, shade.b, shade.a)]?.add(shade, shade.count);
    palette = sums.filter(({ count }) => count > 0).map((sum) => sum.mean());
  }
  return palette;
}

/** Turns a colour into bytes, with alpha apart. Almost solid colours become solid. */
function toBytes(shade: Shade): readonly [number, number, number, number] {
  const alpha = shade.a / WEIGHT.a;
  const full = alpha > 251 ? 255 : Math.round(alpha);
  if (full === 0) return [0, 0, 0, 0];
  const byte = (value: number) => Math.min(255, Math.round((value * 255) / alpha));
  return [byte(shade.r / WEIGHT.r), byte(shade.g / WEIGHT.g), byte(shade.b / WEIGHT.b), full];
}

/** Keeps the picture's own colours. Returns null if there are too many. */
function keepColours({ width, height, data }: Pixels): Indexed | null {
  const pixels = new Uint32Array(data.buffer, data.byteOffset, width * height);
  const numbers = new Map<number, number>();
  const indexes = new Uint8Array(pixels.length);
  for (let at = 0; at < pixels.length; at++) {
    const pixel = pixels[at] ?? 0;
    let number = numbers.get(pixel);
    if (number === undefined) {
      if (numbers.size === COLOURS) return null;
      number = numbers.size;
      numbers.set(pixel, number);
    }
    indexes[at] = number;
  }
  return { width, height, indexes, palette: new Uint8Array(Uint32Array.from(numbers.keys()).buffer) };
}

/** Paints the picture again with at most 256 colours, and hides the steps between them in a fine grain. */
export function quantise(pixels: Pixels): Indexed & { error: number } {
  const kept = keepColours(pixels);
  if (kept) return { ...kept, error: 0 };
  const { width, height, data } = pixels;
  const palette = choosePalette(collect(data));
  const indexes = new Uint8Array(width * height);
  const known = new Int16Array(1 << 24).fill(-1);
  // The errors of this row and the next: four numbers for each pixel, with one pixel of room on both sides.
  let here = new Float32Array((width + 2) * 4);
  let below = new Float32Array((width + 2) * 4);
  let error = 0;
  /** Passes a pixel's error in one of its four values on to its neighbours. */
  const handOn = (part: number, at: number) => {
    error += part * part;
    here[at + 4]! += part * (7 / 16);
    below[at - 4]! += part * (3 / 16);
    below[at]! += part * (5 / 16);
    below[at + 4]! += part * (1 / 16);
  };
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      const alpha = data[at + 3]!;
      const slot = (x + 1) * 4;
      const share = alpha / 255;
      const free = alpha === 0 ? 0 : DITHER;
      const r = data[at]! * share * WEIGHT.r + here[slot]! * free;
      const g = data[at + 1]! * share * WEIGHT.g + here[slot + 1]! * free;
      const b = data[at + 2]! * share * WEIGHT.b + here[slot + 2]! * free;
      const a = alpha * WEIGHT.a + here[slot + 3]! * free;
      const key =
        ((Math.min(63, Math.max(0, r / 4)) & 63) << 18) |
        ((Math.min(63, Math.max(0, g / 5.6)) & 63) << 12) |
        ((Math.min(63, Math.max(0, b / 3)) & 63) << 6) |
        (Math.min(63, Math.max(0, a / 4.8)) & 63);
      let index = known[key]!;
      if (index < 0) {
        index = nearest(palette, r, g, b, a);
        known[key] = index;
      }
      indexes[y * width + x] = index;
      if (alpha === 0) continue;
      const chosen = palette[index]!;
      handOn(r - chosen.r, slot);
      handOn(g - chosen.g, slot + 1);
      handOn(b - chosen.b, slot + 2);
      handOn(a - chosen.a, slot + 3);
    }
    [here, below] = [below, here.fill(0)];
  }
  return {
    width,
    height,
    indexes,
    palette: Uint8Array.from(palette.flatMap(toBytes)),
    error: error / (width * height),
  };
}
