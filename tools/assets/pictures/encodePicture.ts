import sharp from "sharp";
import type { Pixels } from "./paintPicture.ts";
import { encodeIndexed, type Indexed } from "./png.ts";
import { quantise } from "./quantise.ts";

/** The mean squared error of a pixel up to which people see only a fine grain, and only in an enlarged picture. */
const INVISIBLE = 200;
/** By how many decibels a smaller file may be worse than one with a palette. */
const LOSS = 1;
/**
 * The best quality that is ever needed, in decibels. Even three times enlarged, contours and skies then look like the
 * painting.
 */
const FINE = 42;
/**
 * Compressing a file with full effort takes long, and never makes it smaller than this share of its draft. Only files
 * up to `PLAIN` bytes can shrink further.
 */
const MOST_SAVED = 0.3;
const PLAIN = 30_000;
/** The lowest quality, which is enough for most soft pictures. Below it, faint marks disappear. */
const LEAST = 80;
const QUALITIES = [84, 88, 91];
const BEST = 94;
/** How much colours count beside brightness, because eyes see edges between colours less sharply. */
const COLOUR_WEIGHT = 0.25;

/** The versions of the encoder. Another version might make other files of the same pixels. */
export const ENCODER = `sharp ${sharp.versions.sharp} ${sharp.versions.webp}`;

// Each worker encodes one picture at a time, which keeps all processors busy.
sharp.concurrency(1);

export interface EncodedPicture {
  readonly bytes: Uint8Array;
  readonly width: number;
  readonly height: number;
}

/**
 * Returns the smaller of two WebP files: one with a palette, which keeps every edge crisp, and one that compresses soft
 * pictures much better. The second one counts only if it comes close enough to the painting.
 */
export async function encodePicture(pixels: Pixels): Promise<EncodedPicture> {
  const { width, height } = pixels;
  const indexed = quantise(pixels);
  const crisp = indexed.error < INVISIBLE ? showColours(indexed) : pixels;
  const aim = Math.min(FINE, likeness(pixels, crisp.data) - LOSS);
  const encodeCrisp = (effort: number) =>
    open(crisp).webp({ lossless: true, quality: 99, effort }).toBuffer();
  const [draft, softFile] = await Promise.all([encodeCrisp(0), findSmallest(pixels, aim)]);
  if (softFile && softFile.length > PLAIN && softFile.length < draft.length * MOST_SAVED)
    return { bytes: softFile, width, height };
  const crispFile = await encodeCrisp(6);
  const bytes = softFile && softFile.length < crispFile.length ? softFile : crispFile;
  return { bytes, width, height };
}

/**
 * Encodes a picture of the page itself as PNG, because browsers show some of them where they expect only old formats.
 */
export const encodeForPage = (pixels: Pixels): Uint8Array => encodeIndexed(quantise(pixels));

const open = ({ width, height, data }: Pixels) => sharp(data, { raw: { width, height, channels: 4 } });

/**
 * Returns the smallest file that is good enough, or null if none is. This kind of file stores colours at half the
 * resolution.
 */
async function findSmallest(pixels: Pixels, aim: number): Promise<Uint8Array | null> {
  const encode = async (quality: number) => {
    const file = await open(pixels).webp({ quality, smartSubsample: true }).toBuffer();
    const shown = await sharp(file).ensureAlpha().raw().toBuffer();
    return likeness(pixels, shown) >= aim ? file : null;
  };
  const least = await encode(LEAST);
  if (least) return least;
  let best = await encode(BEST);
  if (!best) return null;
  let [low, high] = [0, QUALITIES.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    const file = await encode(QUALITIES[middle] ?? BEST);
    if (file) [best, high] = [file, middle];
    else low = middle + 1;
  }
  return best;
}

/** Returns how close the stored picture is to the painting, as eyes see it, in decibels. */
function likeness({ data }: Pixels, shown: Uint8Array | Uint8ClampedArray): number {
  let sum = 0;
  let visible = 0;
  for (let at = 0; at < data.length; at += 4) {
    const [alpha, shownAlpha] = [data[at + 3]!, shown[at + 3]!];
    if (alpha === 0 && shownAlpha === 0) continue;
    visible++;
    const red = (data[at]! * alpha - shown[at]! * shownAlpha) / 255;
    const green = (data[at + 1]! * alpha - shown[at + 1]! * shownAlpha) / 255;
    const blue = (data[at + 2]! * alpha - shown[at + 2]! * shownAlpha) / 255;
    const light = 0.3 * red + 0.59 * green + 0.11 * blue;
    sum += light ** 2 + COLOUR_WEIGHT * (0.5 * (red - light) ** 2 + 0.32 * (blue - light) ** 2);
  }
  return sum === 0 ? Number.POSITIVE_INFINITY : 10 * Math.log10((255 ** 2 * visible) / sum);
}

function showColours({ width, height, indexes, palette }: Indexed): Pixels {
  const data = new Uint8ClampedArray(width * height * 4);
  const pixels = new Uint32Array(data.buffer);
  const colours = new Uint32Array(palette.slice().buffer);
  for (let at = 0; at < pixels.length; at++) pixels[at] = colours[indexes[at]!]!;
  return { width, height, data };
}
