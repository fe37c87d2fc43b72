/*
 * Keeps an upright box with whole edges around one skeleton attachment: each `update` has the
 * attachment write its corners into a reused buffer, then takes their extremes.
 */
import type { BoundingBoxAttachment } from "../../skeletal/attachments/BoundingBoxAttachment.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { LARGEST_INT, SMALLEST_INT } from "../geometry/truncate.ts";
import { CollisionAABB } from "./CollisionAABB.ts";

/** The upright box around one bounding box of a skeleton. It touches nothing while its slot is empty. */
export class CollisionSkeletonBoundingBox extends CollisionAABB {
  readonly slot: Slot;
  readonly attachment: BoundingBoxAttachment;
  private readonly worldVertices: Float32Array;

  constructor(owner: GameObject, slot: Slot, attachment: BoundingBoxAttachment) {
    super(owner);
    this.slot = slot;
    this.attachment = attachment;
    this.name = slot.data.name;
    this.worldVertices = new Float32Array(attachment.worldVerticesLength);
  }

  override update(): void {
    // Only asks whether the slot holds anything. The corners below come from the attachment given
    // at construction.
    if (!this.slot.attachment) {
      // Inside out, so that the box can't widen the bounds that `CollisionSkeletonAABB` collects:
      // real edges replace these values in its comparisons.
      this.left = this.top = LARGEST_INT;
      this.right = this.bottom = SMALLEST_INT;
      return;
    }
    const vertices = this.worldVertices;
    this.attachment.computeAllWorldVertices(this.slot, vertices);
    // `| 0` cuts fractions towards zero: 2.7 gives 2, and -2.7 gives -2.
    this.left = this.right = vertices[0]! | 0;
    this.top = this.bottom = vertices[1]! | 0;
    for (let corner = 2; corner < vertices.length; corner += 2) {
      const x = vertices[corner]! | 0;
      const y = vertices[corner + 1]! | 0;
      if (x < this.left) this.left = x;
      if (x > this.right) this.right = x;
      if (y < this.top) this.top = y;
      if (y > this.bottom) this.bottom = y;
    }
  }
}
