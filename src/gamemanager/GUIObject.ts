/*
 * Keeps a button's state in public fields and answers the questions of `Selectable` from them. The
 * centre and the four edges are stored separately: the position getters read the centre, while the
 * size getters subtract the edges. The getters don't reconcile the two, so code that writes these
 * fields has to change them together. `FocusFrame` relies on that, as it combines both answers to
 * place its frame.
 */
import type { Batch } from "../platform/graphics/Batch.ts";
import type { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { Selectable } from "./Selectable.ts";

/** Whoever is told when an animated button's press has played out. */
export interface ClickReceiver {
  guiObjectClicked(object: GUIObject): void;
}

/** A rectangle that can be drawn, hit and focused: the simplest button. */
export class GUIObject implements Selectable {
  id = 0;
  type = 0;
  /**
   * Starts false, so a new object reports itself as disabled until this is set.
   */
  enabled = false;
  width = 0;
  height = 0;
  scale = 1;
  sizeFactor = 1;
  focusScale = 1;
  stateIndex = 0;
  /**
   * Both the list and its entries may be null, so check each before use.
   */
  images: (Bitmap | null)[] | null = null;
  label = "";
  centerX = 0;
  centerY = 0;
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;
  clickReceiver: ClickReceiver | null = null;

  static createFromBitmap(id: number, x: number, y: number, image: Bitmap): GUIObject {
    return GUIObject.createFromBitmapSized(id, x, y, image, 0, 0);
  }
  static createFromBitmapSized(
    _id: number,
    _x: number,
    _y: number,
    _image: Bitmap | null,
    _width: number,
    _height: number,
  ): GUIObject {
    return new GUIObject();
  }
  static createWithStates(_id: number, _x: number, _y: number, _images: Bitmap[]): GUIObject {
    return new GUIObject();
  }
  static createWithStatesSized(
    _id: number,
    _x: number,
    _y: number,
    _images: Bitmap[],
    _width: number,
    _height: number,
  ): GUIObject {
    return new GUIObject();
  }
  static createLabeled(
    _id: number,
    _label: string,
    _x: number,
    _y: number,
    _images: Bitmap[],
    _scale: number,
    _sizeFactor: number,
  ): GUIObject {
    return new GUIObject();
  }
  static createTextButton(
    _id: number,
    _label: string,
    _x: number,
    _y: number,
    _width: number,
    _height: number,
    _scale: number,
  ): GUIObject {
    return new GUIObject();
  }

  setPosition(_x: number, _y: number): void {}
  setBaseScale(_value: number): void {}
  contains(_x: number, _y: number): boolean {
    return false;
  }
  paint(_batch: Batch, _alpha = 255): void {}
  toggle(): void {}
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
  /**
   * Comes from the edges, not from `width`. With left 10, right 110 and centre 60 it gives 100,
   * and `FocusFrame`, at a reach of 16, starts its frame at 60 - 50 - 16 = -6. While the edges are
   * equal it gives 0, and no frame is drawn.
   */
  getSelectableWidth(): number {
    return this.right - this.left;
  }
  getSelectableHeight(): number {
    return this.bottom - this.top;
  }
  isDisabled(): boolean {
    return !this.enabled;
  }
  press(): void {}
  click(): void {}
  setSelected(_selected: boolean): void {}
  setScale(_scale: number): void {}
  disposeImages(): void {}
  _deallocateClass(): void {}
}
