/*
 * Keeps a fixed set of pieces drifting over the land with the wind. Their places are in map units:
 * an update moves the pieces and brings back those that have passed the right or lower edge of the
 * view, and painting takes the camera away and draws a shadow and then the piece. A function
 * handed to the constructor tells the land at a height, which decides the picture that a piece
 * carries until it next comes in.
 */
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Land } from "./lands.ts";
import type { Wind } from "./Wind.ts";
import { FAINT, getWeatherPicture } from "./weatherPictures.ts";

/** What lies about on each land, for the wind to carry. */
const LITTER: Readonly<Record<Land, readonly string[]>> = {
  sea: ["feather", "feather", "leaf"],
  farm: ["leaf", "greenLeaf", "dryLeaf"],
  canyon: ["dryLeaf", "tumbleweed", "dryLeaf", "leaf"],
  snow: ["flake"],
};
const [FEWEST, MORE] = [7, 24];
/** It begins anew so far outside of the picture. */
const MARGIN = 40;
const SHADOW = { right: 9, down: 13, alpha: 46 } as const;

interface Piece {
  x: number;
  y: number;
  turn: number;
  /** How it tumbles: its picture grows flat and wide again. */
  tumble: number;
  /** Large ones are nearer, and faster. */
  readonly size: number;
  picture: Bitmap;
}

/** Leaves, feathers, bushes and snow that are blown over the land. */
export class Litter {
  private readonly pieces: readonly Piece[];
  private readonly pictures: Readonly<Record<Land, readonly Bitmap[]>>;
  private readonly place = new ImagePlace();

  constructor(
    wind: number,
    view: Rect,
    private readonly landAt: (y: number) => Land,
  ) {
    const load = (land: Land) => LITTER[land].map(getWeatherPicture);
    // Must be set before the pieces are made, since pickUp reads it.
    this.pictures = { sea: load("sea"), farm: load("farm"), canyon: load("canyon"), snow: load("snow") };
    // A wind of 0.12 gives round(7 + 2.88) = 10 pieces, a full one 31.
    this.pieces = Array.from({ length: Math.round(FEWEST + MORE * wind) }, (_, index) => ({
      x: view.left + PlatformService.getRandom(view.width),
      y: view.top + PlatformService.getRandom(view.height),
      turn: PlatformService.getRandom(360),
      tumble: index,
      size: 0.78 + (index % 5) * 0.13,
      picture: this.pickUp(index, view.top),
    }));
  }

  private pickUp(index: number, y: number): Bitmap {
    const pictures = this.pictures[this.landAt(y)];
    // A name listed twice comes up more often: over the sea, pieces 0 and 1 are feathers and piece
    // 2 is a leaf.
    return pictures[index % pictures.length]!;
  }

  update(view: Rect, { pace }: Wind): void {
    const { pieces } = this;
    for (let index = 0; index < pieces.length; index++) {
      const piece = pieces[index]!;
      piece.x += (0.4 + 0.7 * pace) * piece.size;
      piece.y += 0.5 * Math.sin(piece.tumble) + 0.25 * pace * piece.size;
      piece.tumble += 0.03 + 0.012 * pace;
      piece.turn -= 0.5 + 0.6 * pace;
      if (piece.x < view.right + MARGIN && piece.y < view.bottom + MARGIN) continue;
      // The land runs down the screen: half of them come in at its upper edge.
      const isFromAbove = index % 2 === 0;
      piece.x = view.left - MARGIN + (isFromAbove ? PlatformService.getRandom(view.width) : 0);
      piece.y = view.top - MARGIN + (isFromAbove ? 0 : PlatformService.getRandom(view.height));
      // The land is asked for anew only here, outside the view, so a piece doesn't change its
      // picture while it is seen.
      piece.picture = this.pickUp(index, piece.y);
    }
  }

  paint(batch: Batch, camera: Point): void {
    const { pieces, place } = this;
    for (let index = 0; index < pieces.length; index++) {
      const { x, y, turn, tumble, size, picture } = pieces[index]!;
      place.pivotX = picture.width / 2;
      place.pivotY = picture.height / 2;
      place.rotation = turn;
      place.scaleX = size;
      // The height swings between 0.65 - 0.35 = 0.3 and 0.65 + 0.35 = 1 of the size, so it never
      // reaches 0 or turns over.
      place.scaleY = size * (0.65 + 0.35 * Math.cos(2 * tumble));
      place.x = x - camera.x + SHADOW.right;
      place.y = y - camera.y + SHADOW.down;
      // The shadow goes first, so that the piece covers it. Both share one place, which must then
      // get its full colours back, or the piece would be black too.
      place.red = place.green = place.blue = 0;
      place.alpha = SHADOW.alpha;
      Bitmap.drawBitmapAt(batch, picture, place);
      place.x -= SHADOW.right;
      place.y -= SHADOW.down;
      place.red = place.green = place.blue = 255;
      place.alpha = FAINT;
      Bitmap.drawBitmapAt(batch, picture, place);
    }
  }
}
