import { Debug } from "../Debug.ts";
import { Downloads } from "./Downloads.ts";

/** Milliseconds before a picture that the browser refused is tried once more. */
const PAUSE = 200;

/**
 * A picture that is still compressed. It is unpacked only when it is shown, because it then takes twenty times the
 * memory.
 */
export abstract class PackedPicture {
  private static unpacking = 0;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

  /** True if all pictures are unpacked. Until then, parts of the screen may be missing. */
  static get areAllUnpacked(): boolean {
    return PackedPicture.unpacking === 0;
  }

  /**
   * Unpacks the picture. Its colours are multiplied by their alpha, as the graphics card needs them. A side longer than
   * `longestSide` is squeezed, which only makes the picture less sharp, because places on a texture are fractions.
   * Returns null if it fails twice, because the file is then damaged.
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

  /**
   * Tries a second time after a pause, because a browser that is short of memory may refuse a picture only for a
   * moment.
   */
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
