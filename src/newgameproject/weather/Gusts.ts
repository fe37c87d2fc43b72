/*
 * Draws a few streaks that cross the screen from left to right and wrap round while a gust blows.
 * Each update takes the wind's pace and gust, moves the strokes even while they are unseen, and
 * keeps the gust's force for the next paint. Positions are on the screen, so painting needs no
 * camera.
 */
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import type { Wind } from "./Wind.ts";
import { getWeatherPicture } from "./weatherPictures.ts";

const STROKES = 6;
/** By the wind's pace. */
const QUICKER = 1.6;
const MARGIN = 160;
const STRONGEST = 150;

/** White strokes that show how the wind runs over the land. They keep their heights on the screen. */
export class Gusts {
  /**
   * Heights come out scattered without chance: 70, 321, 572, 233, 484 and 145.
   */
  private readonly strokes = Array.from({ length: STROKES }, (_, index) => ({
    x: index * 270,
    y: 70 + ((index * 251) % 590),
    size: 0.55 + (index % 3) * 0.22,
  }));
  private readonly picture = getWeatherPicture("gust");
  private readonly place = new ImagePlace();
  private strength = 0;

  update(view: Rect, { pace, gust }: Wind): void {
    this.strength = gust;
    const { strokes } = this;
    const way = view.width + 2 * MARGIN;
    for (let index = 0; index < strokes.length; index++) {
      const stroke = strokes[index]!;
      // Whole pixels: a fraction would be garbage in each step.
      stroke.x = ((stroke.x + QUICKER * pace * (0.7 + stroke.size)) % way) | 0;
    }
  }

  paint(batch: Batch): void {
    if (this.strength < 0.05) return;
    const { strokes, place, picture } = this;
    place.pivotX = picture.width / 2;
    place.pivotY = picture.height / 2;
    place.alpha = (STRONGEST * Math.min(1, this.strength * 1.4)) | 0;
    for (let index = 0; index < strokes.length; index++) {
      const { x, y, size } = strokes[index]!;
      // A stroke wraps MARGIN beyond the right edge and returns MARGIN before the left one.
      place.x = x - MARGIN;
      place.y = y;
      place.scaleX = place.scaleY = size;
      Bitmap.drawBitmapAt(batch, picture, place);
    }
  }
}
