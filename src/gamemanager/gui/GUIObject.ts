/*
 * Keeps a rectangle around a centre point, draws a picture or a labelled outline there, and
 * answers whether a point hits it. The static factories end in `make`, which stores the size and
 * calls `setPosition`. That method derives the four edges, which hit tests, the focus size and the
 * text outline then read. Pictures are drawn from the centre and the scales instead, so a changed
 * `scale` shows at once, while the edges wait for the next `setPosition`.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import type { Selectable } from "./Selectable.ts";

/** What a GUI object draws. */
const GUIObjectType = { NOTHING: 0, IMAGE: 1, STATES: 2, TEXT: 3 } as const;

/**
 * Shared by the objects of this module to spare an allocation for each draw. `paint` sets
 * position, pivot, scale and alpha anew before it draws, so nothing of the previous object remains
 * in them.
 */
const place = new ImagePlace();

/** A rectangle that can be drawn, hit and focused. It is the simplest button. */
export class GUIObject implements Selectable {
  id = 0;
  type: number = GUIObjectType.NOTHING;
  /** True if the object is drawn and can be hit. */
  enabled = false;
  width = 0;
  height = 0;
  scale = 1;
  /** Makes the hit rectangle larger or smaller than the picture. */
  sizeFactor = 1;
  /**
   * Multiplies the drawn picture only. The edges ignore it, so the hit rectangle stays the same
   * while the focus changes the size.
   */
  focusScale = 1;
  /**
   * Index into `images`, or for a text button 0 for off and 1 for on.
   */
  stateIndex = 0;
  images: readonly Bitmap[] = [];
  label = "";
  centerX = 0;
  centerY = 0;
  /**
   * The edges are derived in `setPosition` and go stale if the size, `scale` or `sizeFactor`
   * changes without another call.
   */
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;

  static createFromBitmap(id: number, x: number, y: number, image: Bitmap): GUIObject {
    return GUIObject.createFromBitmapSized(id, x, y, image, image.width, image.height);
  }

  static createFromBitmapSized(
    id: number,
    x: number,
    y: number,
    image: Bitmap,
    width: number,
    height: number,
  ): GUIObject {
    return GUIObject.make(id, GUIObjectType.IMAGE, x, y, [image], width, height);
  }

  static createWithStates(id: number, x: number, y: number, images: readonly Bitmap[]): GUIObject {
    // The first picture sets the size for the other states too. An empty list gives size 0, which
    // no point can hit.
    const [first] = images;
    const width = first?.width ?? 0;
    const height = first?.height ?? 0;
    return GUIObject.createWithStatesSized(id, Math.trunc(x), Math.trunc(y), images, width, height);
  }

  static createWithStatesSized(
    id: number,
    x: number,
    y: number,
    images: readonly Bitmap[],
    width: number,
    height: number,
  ): GUIObject {
    return GUIObject.make(id, GUIObjectType.STATES, x, y, images, width, height);
  }

  static createLabeled(
    id: number,
    label: string,
    x: number,
    y: number,
    images: readonly Bitmap[],
    scale: number,
    sizeFactor: number,
  ): GUIObject {
    const object = GUIObject.createWithStates(id, x, y, images);
    object.scale = scale;
    object.label = label;
    object.sizeFactor = sizeFactor;
    // `make` placed the edges with both factors still at 1, so they are computed again here,
    // around the centre that is already truncated.
    object.setPosition(object.centerX, object.centerY);
    return object;
  }

  static createTextButton(
    id: number,
    label: string,
    x: number,
    y: number,
    width: number,
    height: number,
    scale: number,
  ): GUIObject {
    // The scale enters here and again in `setPosition`: a width of 100 at scale 2 is stored as 200
    // and gives a rectangle 400 wide.
    const object = GUIObject.make(id, GUIObjectType.TEXT, x, y, [], width * scale, height * scale);
    object.scale = scale;
    object.label = label;
    object.setPosition(x, y);
    return object;
  }

  private static make(
    id: number,
    type: number,
    x: number,
    y: number,
    images: readonly Bitmap[],
    width: number,
    height: number,
  ): GUIObject {
    const object = new GUIObject();
    object.id = id;
    object.type = type;
    object.enabled = true;
    object.images = images;
    object.width = Math.trunc(width);
    object.height = Math.trunc(height);
    object.setPosition(x, y);
    return object;
  }

  /** The text on the object, or else the name of its picture. */
  get name(): string {
    // The pattern strips the folders and the extension, so "Images/close.png" becomes "close".
    // Without a label or picture the name is empty.
    return this.label || (this.images[0]?.path.replace(/^.*\/|\.\w+$/g, "") ?? "");
  }

  setPosition(x: number, y: number): void {
    // Example: width 80, scale 1 and size factor 1.5 give a half width of 60, so at x 100 the
    // edges are 40 and 160.
    const halfWidth = (this.width * this.scale * this.sizeFactor) / 2;
    const halfHeight = (this.height * this.scale * this.sizeFactor) / 2;
    this.centerX = x;
    this.centerY = y;
    this.left = x - halfWidth;
    this.right = x + halfWidth;
    this.top = y - halfHeight;
    this.bottom = y + halfHeight;
  }

  /** Sets the size of the picture. The hit rectangle follows at the next `setPosition`. */
  setBaseScale(scale: number): void {
    this.scale = scale;
  }

  contains(x: number, y: number): boolean {
    // Points exactly on an edge miss.
    return this.enabled && x > this.left && x < this.right && y > this.top && y < this.bottom;
  }

  /** Shows the next state of the object. */
  toggle(): void {
    // With three pictures the index runs 0, 1, 2 and back to 0. An object with a single picture
    // doesn't change.
    if (this.type === GUIObjectType.TEXT) this.stateIndex = 1 - this.stateIndex;
    else if (this.type === GUIObjectType.STATES) this.stateIndex = (this.stateIndex + 1) % this.images.length;
  }

  paint(batch: Batch, alpha = 255): void {
    if (!this.enabled) return;
    if (this.type === GUIObjectType.TEXT) this.paintText(batch);
    const image = this.images[this.stateIndex];
    // Text buttons are made without pictures and end here, after their text is drawn.
    if (!image) return;
    place.x = Math.trunc(this.centerX);
    place.y = Math.trunc(this.centerY);
    place.pivotX = Math.trunc(image.width / 2);
    place.pivotY = Math.trunc(image.height / 2);
    // `sizeFactor` is left out, so it changes the hit rectangle without touching the picture.
    place.scaleX = place.scaleY = this.scale * this.focusScale;
    place.alpha = Math.trunc(alpha);
    Bitmap.drawBitmapAt(batch, image, place);
  }

  /** Draws a developers' button: a red outline with its label, filled while it is on. */
  private paintText(batch: Batch) {
    const { left, right, top, bottom, label } = this;
    if (this.stateIndex > 0) Bitmap.fillRect(batch, left, top, right - left, bottom - top, 0, 255, 0, 255);
    // Squared to match the outline, which `createTextButton` also scales twice.
    const scale = this.scale * this.scale;
    const width = (Bitmap.debugFont?.getStringWidth(label) ?? 0) * scale;
    const height = (Bitmap.debugFont?.lineHeight ?? 0) * scale;
    Bitmap.drawStringRedScaled(batch, label, this.centerX - width / 2, this.centerY - height / 2, scale);
    Bitmap.drawRectF(batch, left, top, right - left, bottom - top, 255, 0, 0, 1);
  }

  getX(): number {
    return this.centerX;
  }

  getY(): number {
    return this.centerY;
  }

  getCenterX(): number {
    return this.centerX;
  }

  getCenterY(): number {
    return this.centerY;
  }

  getSelectableWidth(): number {
    return this.right - this.left;
  }

  getSelectableHeight(): number {
    return this.bottom - this.top;
  }

  isDisabled(): boolean {
    return !this.enabled;
  }

  /**
   * Gaining and losing the focus both reset the focus scale. `setScale` may change it afterwards.
   */
  setSelected(_selected: boolean): void {
    this.focusScale = 1;
  }

  setScale(scale: number): void {
    this.focusScale = scale;
  }

  toString(): string {
    return `${this.constructor.name} ID : ${this.id}`;
  }

  disposeImages(): void {
    for (const image of this.images) Bitmap.dispose(image);
    // A new list replaces the old one, so the caller's array stays intact, and a second call finds
    // nothing to dispose.
    this.images = [];
  }

  _deallocateClass(): void {
    this.disposeImages();
  }
}
