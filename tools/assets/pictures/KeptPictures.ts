import { existsSync, readFileSync } from "node:fs";
import { hashOf } from "../hashOf.ts";
import { CACHE } from "../orders/sources.ts";
import { writeWhole } from "../writeWhole.ts";
import { ENCODER, type EncodedPicture, encodePicture } from "./encodePicture.ts";
import type { Pixels } from "./paintPicture.ts";

/** Encoding a picture takes far longer than painting it, so its file is kept for whoever paints the same once more. */
export class KeptPictures {
  /** Those that were asked for. */
  readonly files: string[] = [];

  /** `encoder` stands for the code that encodes. */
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
