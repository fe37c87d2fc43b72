import type { BoundingBoxAttachment } from "../../skeletal/attachments/BoundingBoxAttachment.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { registerSkeletonButton, type SkeletonButton } from "../../skeletal/SkeletonButton.ts";
import { LARGEST_INT } from "../geometry/truncate.ts";
import type { Selectable } from "./Selectable.ts";

/** The place of a hidden button. It is far off the screen, so that the focus never goes there. */
const NOWHERE = LARGEST_INT;

/** Lets keys reach one hit area of a skeleton. The skeleton's screen decides what a click does. */
export class BoundingBoxButton implements Selectable, SkeletonButton {
  readonly attachment: BoundingBoxAttachment;
  readonly skeleton: Skeleton;
  private readonly vertices: Float32Array;

  constructor(attachment: BoundingBoxAttachment, skeleton: Skeleton) {
    this.attachment = attachment;
    this.skeleton = skeleton;
    this.vertices = new Float32Array(attachment.worldVerticesLength);
  }

  static find(skeleton: Skeleton, name: string): BoundingBoxButton | null {
    for (const button of skeleton.boundingBoxButtons ?? [])
      if (button instanceof BoundingBoxButton && String(button) === name) return button;
    return null;
  }

  getCenterX(): number {
    return this.takeVertices() ? this.getCentre(0) : NOWHERE;
  }

  getCenterY(): number {
    return this.takeVertices() ? this.getCentre(1) : NOWHERE;
  }

  /** The width of the box when its centre was last read. */
  getSelectableWidth(): number {
    return this.getMost(0) - this.getLeast(0);
  }

  getSelectableHeight(): number {
    return this.getMost(1) - this.getLeast(1);
  }

  /** Updates the corners. Returns false if the hit area isn't shown now. */
  private takeVertices(): boolean {
    const slot = this.skeleton.getBoundingBoxSlot(this.attachment);
    if (slot?.attachment !== this.attachment) return false;
    this.attachment.computeAllWorldVertices(slot, this.vertices);
    return true;
  }

  private getCentre(axis: 0 | 1): number {
    return Math.trunc((this.getLeast(axis) + this.getMost(axis)) / 2);
  }

  private getLeast(axis: 0 | 1): number {
    let least = this.vertices[axis] ?? 0;
    for (let index = axis; index < this.vertices.length; index += 2) {
      least = Math.min(least, this.vertices[index] ?? 0);
    }
    return least;
  }

  private getMost(axis: 0 | 1): number {
    let most = this.vertices[axis] ?? 0;
    for (let index = axis; index < this.vertices.length; index += 2) {
      most = Math.max(most, this.vertices[index] ?? 0);
    }
    return most;
  }

  isDisabled(): boolean {
    return false;
  }

  toString(): string {
    return this.attachment.name;
  }
}

registerSkeletonButton((attachment, skeleton) => new BoundingBoxButton(attachment, skeleton));
