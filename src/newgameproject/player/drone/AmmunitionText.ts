/*
 * Paints a bullet icon with the ammunition count beside it, above a point in the world. The icon
 * is placed first, and the count takes its left edge and middle line from it. Without a loaded
 * icon nothing is painted, and without the font only the icon is.
 */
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

/** The text above a drone that shows its ammunition. */
export class AmmunitionText {
  private readonly place = { worldX: 0, worldY: 0, scaleX: TEXT_SIZE };
  private shown: number | null = null;
  private text = UNLIMITED;

  /** `ammo` is null for a drone with unlimited ammunition. */
  paint(batch: Batch, { x, y }: Point, camera: Point, ammo: number | null): void {
    const icon = SharedAssets.getImage(ICON);
    if (!icon) return;
    const middle = y - HEIGHT - camera.y;
    iconPlace.x = x - LEFT - camera.x;
    iconPlace.y = middle - icon.height / 2;
    Bitmap.drawBitmapAt(batch, icon, iconPlace);
    this.paintAmmoCount(batch, iconPlace.x + icon.width + GAP, middle, ammo);
  }

  private paintAmmoCount(batch: Batch, left: number, middle: number, ammo: number | null): void {
    const font = SharedAssets.getBoosterFont();
    if (!font) return;
    // The string is rebuilt only when the count changes. The initial null matches the initial "∞",
    // so an unlimited drone never gets here.
    if (ammo !== this.shown) {
      this.shown = ammo;
      this.text = ammo === null ? UNLIMITED : ammo > 0 ? String(ammo) : "EMPTY";
    }
    const { place } = this;
    // `worldX` is the middle of the text: a width of 40 at scale 0.85 puts it 17 to the right of
    // `left`.
    place.worldX = left + (font.getDrawnWidth(this.text) * TEXT_SIZE) / 2;
    place.worldY = middle;
    font.drawStringOn(batch, this.text, place);
  }
}
