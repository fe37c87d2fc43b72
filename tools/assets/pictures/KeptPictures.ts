import { existsSync, readFileSync } from "node:fs";
import { hashOf } from "../hashOf.ts";
import { CACHE } from "../orders/sources.ts";
import { writeWhole } from "../writeWhole.ts";
import { ENCODER, type EncodedPicture, encodePicture } from "./encodePicture.ts";
import type { Pixels } from "./paintPicture.ts";

/**
 * Keeps encoded pictures. Encoding takes much longer than painting, so a picture that was painted before isn't encoded
 * again.
 */
export class KeptPictures {
  /** The files of all pictures that were asked for in this run. */
  readonly files: string[] = [];

  /** `encoder` is the hash of the code that encodes. */
  constructor(private readonly encoder: string) {}

  readonly encode = async (pixels: Pixels): Promise<EncodedPicture> => {
    const { width, height, data } = pixels;
    const name = hashOf(`${this.encoder} ${ENCODER} ${width} ${height} `, data);
    const file = `${CACHE}/pictures/${name}.webp`;
    this.files.push(file);
    if (existsSync(file)) return { bytes: readFileSync(file), width, height };
    const picture = await encodePicture(pixels);
    writeWhole(file, picture.bytes);
    return picture;
  };
}
