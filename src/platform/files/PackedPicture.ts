import { Debug } from "../Debug.ts";
import { Downloads } from "./Downloads.ts";

/** Unpacked, a picture takes twenty times the room, so that waits until it is shown. */
export abstract class PackedPicture {
  private static unpacking = 0;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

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
    PackedPicture.unpacking++;
    try {
      const [width, height] = [Math.min(this.width, longestSide), Math.min(this.height, longestSide)];
      return await Downloads.track(this.open(width, height));
    } catch (failure) {
      Debug.printException("PackedPicture->unpack", failure);
      return null;
    } finally {
      PackedPicture.unpacking--;
    }
  }

  protected abstract open(width: number, height: number): Promise<ImageBitmap>;
}
