import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const PLATE = "Images/GUI/GamePlayView/HUD/plate.png";
/** The plate is a little transparent, so that the player sees what flies below it. */
const STRENGTH = 0.8;

const place = new ImagePlace();

/** Draws the plate behind a number or a few words over the flight. `x` and `y` are its middle. */
export function paintPlate(batch: Batch, x: number, y: number, alpha: number, scale: number): void {
  const plate = SharedAssets.getImage(PLATE);
  if (!plate) return;
  place.x = x;
  place.y = y;
  place.pivotX = plate.width / 2;
  place.pivotY = plate.height / 2;
  place.scaleX = place.scaleY = scale;
  place.alpha = Math.trunc(alpha * STRENGTH);
  Bitmap.drawBitmapAt(batch, plate, place);
}
