import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const PLATE = "Images/GUI/GamePlayView/HUD/plate.png";
/** What flies below it is still seen. */
const STRENGTH = 0.8;

const place = new ImagePlace();

/** The ground of a number or a few words over the flight, by its middle. */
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
