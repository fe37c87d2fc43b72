import type { Point } from "../../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../../platform/graphics/ImageDrawing.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";

const ICON = "Images/GameObjects/Player/Drones/bullet.png";
const LEFT = 32;
const HEIGHT = 62;
const GAP = 1;
const TEXT_SIZE = 0.85;
const UNLIMITED = "∞";

const iconPlace = new ImagePlace();

/** What a drone still carries, written above it. */
export class AmmunitionText {
  private readonly place = { worldX: 0, worldY: 0, scaleX: TEXT_SIZE };
  private shown: number | null = null;
  private text = UNLIMITED;

  /** Null for a drone that never runs dry. */
  paint(batch: Batch, { x, y }: Point, camera: Point, ammunition: number | null): void {
    const icon = SharedAssets.getImage(ICON);
    const font = SharedAssets.getBoosterFont();
    if (!icon || !font) return;
    if (ammunition !== this.shown) {
      this.shown = ammunition;
      this.text = ammunition === null ? UNLIMITED : ammunition > 0 ? String(ammunition) : "EMPTY";
    }
    iconPlace.x = x - LEFT - camera.x;
    iconPlace.y = y - HEIGHT - icon.height / 2 - camera.y;
    Bitmap.drawBitmapAt(batch, icon, iconPlace);
    const { place } = this;
    place.worldX = iconPlace.x + icon.width + GAP + (font.getDrawnWidth(this.text) * TEXT_SIZE) / 2;
    place.worldY = y - HEIGHT - camera.y;
    font.drawStringOn(batch, this.text, place);
  }
}
