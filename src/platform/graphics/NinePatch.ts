import type { Batch } from "./Batch.ts";
import { packColor, WHITE } from "./PackedColor.ts";
import { Sprite } from "./Sprite.ts";
import type { TextureRegion } from "./TextureRegion.ts";

/**
 * An image whose corners keep their size while its edges and middle stretch. At positive scales it is upright; a
 * negative scale mirrors it.
 */
export class NinePatch {
  /** The colour, made with `packColor`. */
  color = WHITE;
  /** The nine pieces, row by row, from the top left one. */
  private readonly pieces: readonly Sprite[];

  constructor(
    region: TextureRegion,
    private readonly left: number,
    private readonly right: number,
    private readonly top: number,
    private readonly bottom: number,
  ) {
    const columns = [0, left, region.regionWidth - right, region.regionWidth];
    const rows = [0, top, region.regionHeight - bottom, region.regionHeight];
    this.pieces = Array.from({ length: 9 }, (_, index) => {
      const [x = 0, nextX = 0] = columns.slice(index % 3);
      const [y = 0, nextY = 0] = rows.slice(Math.trunc(index / 3));
      const piece = new Sprite(region);
      piece.cutOut(region, x, y, nextX - x, nextY - y);
      return piece;
    });
  }

  /** Sets the colour. The channels go from 0 to 255. */
  setColor(red: number, green: number, blue: number, alpha: number): void {
    this.color = packColor(red, green, blue, alpha);
  }

  draw(batch: Batch, x: number, y: number, width: number, height: number): void {
    this.drawScaled(batch, x, y, 0, 0, width, height, 1, 1);
  }

  /** Draws the image, scaled about a point that is (originX, originY) away from its top left corner. */
  drawScaled(
    batch: Batch,
    x: number,
    y: number,
    originX: number,
    originY: number,
    width: number,
    height: number,
    scaleX: number,
    scaleY: number,
  ): void {
    // If the frame is too small for its corners, they shrink.
    const fitX = Math.min(1, width / (this.left + this.right));
    const fitY = Math.min(1, height / (this.top + this.bottom));
    let pieceY = 0;
    for (let row = 0; row < 3; row++) {
      const pieceHeight = part(row, height, this.top * fitY, this.bottom * fitY);
      let pieceX = 0;
      for (let column = 0; column < 3; column++) {
        const pieceWidth = part(column, width, this.left * fitX, this.right * fitX);
        const piece = this.pieces[row * 3 + column]!;
        piece.x = x + pieceX;
        piece.y = y + pieceY;
        piece.width = pieceWidth;
        piece.height = pieceHeight;
        piece.originX = originX - pieceX;
        piece.originY = originY - pieceY;
        piece.scaleX = scaleX;
        piece.scaleY = scaleY;
        piece.color = this.color;
        piece.draw(batch);
        pieceX += pieceWidth;
      }
      pieceY += pieceHeight;
    }
  }
}

/** Returns the size of the first, the stretched or the last of three pieces. */
function part(place: number, whole: number, first: number, last: number): number {
  return place === 0 ? first : place === 1 ? whole - first - last : last;
}
