import type { BoundingBoxAttachment } from "../skeletal/BoundingBoxAttachment.ts";
import type { Slot } from "../skeletal/Slot.ts";
import type { Selectable } from "./Selectable.ts";

/** Makes one hit area of a drawn skeleton reachable by keys. The screen that owns the skeleton acts on it. */
export class BoundingBoxButton implements Selectable {
  constructor(
    readonly attachment: BoundingBoxAttachment,
    readonly slot: Slot,
  ) {}

  getCenterX(): number {
    return 0;
  }
  getCenterY(): number {
    return 0;
  }
  getSelectableWidth(): number {
    return 0;
  }
  getSelectableHeight(): number {
    return 0;
  }
  isDisabled(): boolean {
    return false;
  }
  setSelected(_selected: boolean): void {}
  press(): void {}
  click(): void {}
  setScale(_scale: number): void {}
  toString(): string {
    return this.attachment.name;
  }
}
