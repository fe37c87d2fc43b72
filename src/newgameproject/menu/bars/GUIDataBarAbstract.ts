import type { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import { hideConditions, isOneTrue } from "../../../gamemanager/decorations/hideConditions.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../../platform/graphics/ImageDrawing.ts";
import { GUIEntity } from "../GUIEntity.ts";

/** The share of the remaining way that the bar moves towards its value in each step. */
const EASE = 0.05;
/** The value that stands for "unlimited". The bar is then full, and its text shows the sign below. */
export const UNLIMITED = -1;
export const UNLIMITED_SIGN = "`";

export const barSettings = new Settings({ data: optional(text, ""), hideCondition: hideConditions });

const place = new ImagePlace();

/** A gauge in a menu, with frame, background and filling. */
export abstract class GUIDataBarAbstract extends GUIEntity {
  /** The text that shows the bar's value. The text sets this itself. */
  linkedText: DecorationText | null = null;
  currentValue = 0;
  protected readonly images: readonly (Bitmap | null)[];

  constructor(record: EntityMapInfo) {
    super(record);
    const { data, hideCondition } = record.read(barSettings);
    this.dataText = data;
    this.hideConditions = hideCondition;
    this.images = record.textures;
    this.updateObjectBounds();
  }

  protected abstract updateFill(): void;
  protected abstract paintFillings(batch: Batch, camera: Point): void;

  override updateFromState(): void {
    if (this.hideConditions) this.hidden = isOneTrue(this.hideConditions);
    this.updateFill();
  }

  protected ease(shown: number, target: number): number {
    return shown + (target - shown) * EASE;
  }

  override updateObjectBounds(): void {
    const { edges, position, scaleX, scaleY } = this;
    const frame = this.images[0] ?? null;
    const halfWidth = ((frame?.width ?? 0) / 2) * scaleX;
    const halfHeight = ((frame?.height ?? 0) / 2) * scaleY;
    edges.left = position.x - halfWidth;
    edges.right = position.x + halfWidth;
    edges.top = position.y - halfHeight;
    edges.bottom = position.y + halfHeight;
  }

  override paintOverlayImage(batch: Batch, camera: Point): void {
    const [frame, background] = this.images;
    this.paintCentred(batch, camera, background);
    this.paintFillings(batch, camera);
    this.paintCentred(batch, camera, frame);
  }

  private paintCentred(batch: Batch, camera: Point, image: Bitmap | null | undefined): void {
    if (!image) return;
    this.readPlace(camera);
    place.pivotX = image.width / 2;
    place.pivotY = image.height / 2;
    Bitmap.drawBitmapAt(batch, image, place);
  }

  /** Draws a filling that grows from the left edge of the background to the right. */
  protected paintFilling(batch: Batch, camera: Point, image: Bitmap | null | undefined, share: number): void {
    const width = this.images[1]?.width ?? 0;
    if (!image || share <= 0) return;
    this.readPlace(camera);
    place.x -= (width / 2) * this.scaleX;
    place.pivotX = 0;
    place.pivotY = image.height / 2;
    place.scaleX *= (share * width) / image.width;
    Bitmap.drawBitmapAt(batch, image, place);
  }

  private readPlace({ x, y }: Point): void {
    place.x = this.position.x - x;
    place.y = this.position.y - y;
    place.scaleX = this.scaleX;
    place.scaleY = this.scaleY;
    place.rotation = this.rotation;
  }
}
