import type { Batch } from "./Batch.ts";
import type { TextureRegion } from "./TextureRegion.ts";

/**
 * An image whose corners keep their size while its edges and middle stretch. It stands upright at positive
 * scales; a negative scale mirrors it.
 */
export class NinePatch {
  /** Made with `packColor`. */
  color = 0;

  constructor(region: TextureRegion, left: number, right: number, top: number, bottom: number) {
    void [region, left, right, top, bottom];
  }

  /** Channels from 0 to 255. */
  setColor(_red: number, _green: number, _blue: number, _alpha: number): void {}

  draw(batch: Batch, x: number, y: number, width: number, height: number): void {
    this.drawScaled(batch, x, y, 0, 0, width, height, 1, 1);
  }

  /** Scales about the point (originX, originY) from the top left corner. */
  drawScaled(
    _batch: Batch,
    _x: number,
    _y: number,
    _originX: number,
    _originY: number,
    _width: number,
    _height: number,
    _scaleX: number,
    _scaleY: number,
  ): void {}

  dispose(): void {}
}
