import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";

const TARGET_X = 72;
const TARGET_Y = 128;
const SPEED = 20;
const ARRIVAL_DISTANCE = 100;
const SCALE = 0.2;
/**
 * Offset of the image from the coin's path. The coin fills the upper left corner of the image and its trail the rest,
 * so it flies above the path and ends on the meter.
 */
const [CORNER_X, CORNER_Y] = [-20, -100];

const place = new ImagePlace(SCALE);

/** A coin that flies from the kart to the boost meter. */
export class HUDCoin {
  arrived = true;
  private x = 0;
  private y = 0;
  private directionX = 0;
  private directionY = 0;

  constructor(private readonly image: Bitmap) {}

  start({ x, y }: Readonly<Point>): void {
    const distance = Math.hypot(TARGET_X - x, TARGET_Y - y) || 1;
    this.x = x;
    this.y = y;
    this.directionX = (TARGET_X - x) / distance;
    this.directionY = (TARGET_Y - y) / distance;
    this.arrived = false;
  }

  update(): void {
    if (this.arrived) return;
    this.x += this.directionX * SPEED;
    this.y += this.directionY * SPEED;
    this.arrived = (TARGET_X - this.x) ** 2 + (TARGET_Y - this.y) ** 2 < ARRIVAL_DISTANCE ** 2;
  }

  paint(batch: Batch): void {
    if (this.arrived) return;
    place.x = this.x + CORNER_X;
    place.y = this.y + CORNER_Y;
    Bitmap.drawBitmapAt(batch, this.image, place);
  }
}
