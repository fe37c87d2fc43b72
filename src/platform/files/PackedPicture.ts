import { Debug } from "../Debug.ts";
import { Downloads } from "./Downloads.ts";

/** The first bytes of every PNG file, and where its width and height stand. */
const SIGNATURE = [0x89, 0x50, 0x4e, 0x47];
const WIDTH_AT = 16;
const HEIGHT_AT = 20;

/** A picture as it came over the network. Unpacked it takes twenty times the room, so that waits until it is shown. */
export class PackedPicture {
  private static unpacking = 0;

  readonly width: number;
  readonly height: number;

  constructor(private readonly file: ArrayBuffer) {
    const bytes = new DataView(file);
    if (SIGNATURE.some((byte, at) => bytes.getUint8(at) !== byte)) throw new Error("This is no PNG file.");
    this.width = bytes.getUint32(WIDTH_AT);
    this.height = bytes.getUint32(HEIGHT_AT);
  }

  /** While this is false, something on the screen would have gaps. */
  static get areAllUnpacked(): boolean {
    return PackedPicture.unpacking === 0;
  }

  /**
   * Its colours are multiplied by their alpha, as the graphics card wants them. A side that is longer than the card
   * takes is squeezed: places on a texture are fractions, so the picture only loses sharpness. Null when the file is
   * damaged.
   */
  async unpack(longestSide = Number.POSITIVE_INFINITY): Promise<ImageBitmap | null> {
    const options: ImageBitmapOptions = { premultiplyAlpha: "premultiply" };
    if (Math.max(this.width, this.height) > longestSide) {
      options.resizeWidth = Math.min(this.width, longestSide);
      options.resizeHeight = Math.min(this.height, longestSide);
      options.resizeQuality = "high";
    }
    PackedPicture.unpacking++;
    try {
      return await Downloads.track(createImageBitmap(new Blob([this.file]), options));
    } catch (failure) {
      Debug.printException("PackedPicture->unpack", failure);
      return null;
    } finally {
      PackedPicture.unpacking--;
    }
  }
}
