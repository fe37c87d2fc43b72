import type { Pixels } from "./paintPicture.ts";
import { encodeIndexed, encodeTrueColour } from "./png.ts";
import { quantise } from "./quantise.ts";

/** Mean squared error of a pixel up to which nobody sees more than a fine grain, and that only enlarged. */
const INVISIBLE = 200;

/** A PNG file with a palette, a third of the size of one without, unless the picture would suffer. */
export function encodePicture(pixels: Pixels): Uint8Array {
  const indexed = quantise(pixels);
  return indexed.error < INVISIBLE ? encodeIndexed(indexed) : encodeTrueColour(pixels);
}
