import { Debug } from "../Debug.ts";
import { Downloads } from "./Downloads.ts";

/** Milliseconds until a picture that the browser refused is tried once more. */
const PAUSE = 200;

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
   * takes is squeezed: places on a texture are fractions, so the picture only loses sharpness. Null when it fails twice:
   * then the file is damaged.
   */
  async unpack(longestSide = Number.POSITIVE_INFINITY): Promise<ImageBitmap | null> {
    PackedPicture.unpacking++;
    try {
      const [width, height] = [Math.min(this.width, longestSide), Math.min(this.height, longestSide)];
      return await Downloads.track(this.openPatiently(width, height));
    } catch (failure) {
      Debug.printException("PackedPicture->unpack", failure);
      return null;
    } finally {
      PackedPicture.unpacking--;
    }
  }

  /** A browser that is short of memory may refuse a picture, and take it a moment later. */
  private async openPatiently(width: number, height: number): Promise<ImageBitmap> {
    try {
      return await this.open(width, height);
    } catch {
      await new Promise((resume) => setTimeout(resume, PAUSE));
      return this.open(width, height);
    }
  }

  protected abstract open(width: number, height: number): Promise<ImageBitmap>;
}
