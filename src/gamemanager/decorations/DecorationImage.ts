/*
 * Draws a single bitmap as scenery or as part of a menu. The constructor takes the record's first
 * texture and measures the bounds from it, and `paint` turns position, depth offset, scale and
 * tint into one draw call. Bounds are stored rather than computed on demand, so they must be
 * updated after a cinematic moves the image.
 */
import { exactlyTrue } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { toByte } from "../../platform/graphics/PackedColor.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { Point } from "../geometry/Point.ts";
import { Decoration, getPaintedAlpha } from "./Decoration.ts";
import { hideConditions } from "./hideConditions.ts";

export const imageSettings = new Settings({
  lockX: exactlyTrue,
  lockY: exactlyTrue,
  hideCondition: hideConditions,
});

/** The type of images in menus. A text that belongs to such an image hides it along with itself. */
export const GUI_IMAGE_TYPE = 348;

/**
 * Shared by the images, since each `paint` fills in its fields just before drawing. Don't keep a
 * reference to it between draws.
 */
const place = new ImagePlace();

/** An image on the map, centred on its position. */
export class DecorationImage extends Decoration {
  protected image: Bitmap;

  constructor(record: EntityMapInfo) {
    super(record);
    const [image] = record.textures;
    if (!image) throw new Error("The image is missing.");
    this.image = image;
    if (record.isGUIEntity) this.typeId = GUI_IMAGE_TYPE;
    const { lockX, lockY, hideCondition } = record.read(imageSettings);
    // Images in menus are locked on both axes, whatever their record says.
    this.box.lockX = lockX || record.isGUIEntity;
    this.box.lockY = lockY || record.isGUIEntity;
    this.hideConditions = hideCondition;
    this.readDepth(record);
    this.updateObjectBounds();
  }

  protected override measureBox(): void {
    this.box.setSize(this.image.width, this.image.height);
  }

  setVisible(isVisible: boolean): void {
    this.visible = isVisible;
  }

  containsPoint(x: number, y: number): boolean {
    // The edges themselves don't count: with `left` at 10 and `right` at 50, an x of 10 is outside
    // and 11 is inside.
    return this.left < x && x < this.right && this.top < y && y < this.bottom;
  }

  override updateAfterCinematic(): void {
    this.updateObjectBounds();
  }

  /** Returns which height of the image lies at its position. That line stays in place when the image grows. */
  protected getPivotY(): number {
    // Subclasses can return another height, for example the full height to let the image grow
    // upwards from its foot.
    return this.image.height / 2;
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.visible || this.hidden) return;
    // Must come before the offsets are read below, or the image would be drawn with those of an
    // earlier measurement.
    this.measureOffsetOnScreen();
    const { image, tintColor } = this;
    place.x = this.position.x - camera.x + this.box.offsetX;
    place.y = this.position.y - camera.y + this.box.offsetY;
    place.pivotX = image.width / 2;
    place.pivotY = this.getPivotY();
    place.scaleX = this.scaleX;
    place.scaleY = this.scaleY;
    place.rotation = this.rotation;
    place.red = toByte(tintColor.r);
    place.green = toByte(tintColor.g);
    place.blue = toByte(tintColor.b);
    place.alpha = getPaintedAlpha(tintColor.a);
    Bitmap.drawBitmapAt(batch, image, place);
  }
}
