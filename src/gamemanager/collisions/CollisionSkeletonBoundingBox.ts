import type { BoundingBoxAttachment } from "../../skeletal/BoundingBoxAttachment.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import type { GameObject } from "../GameObject.ts";
import { LARGEST_INT, SMALLEST_INT } from "../truncate.ts";
import { CollisionAABB } from "./CollisionAABB.ts";

/** The upright box around one bounding box of a skeleton. It touches nothing while its slot doesn't show it. */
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
    let left = LARGEST_INT;
    let top = LARGEST_INT;
    let right = SMALLEST_INT;
    let bottom = SMALLEST_INT;
    if (this.slot.attachment) {
      const vertices = this.worldVertices;
      this.attachment.computeAllWorldVertices(this.slot, vertices);
      for (let corner = 0; corner < vertices.length; corner += 2) {
        const x = vertices[corner] as number;
        const y = vertices[corner + 1] as number;
        left = Math.min(left, x);
        right = Math.max(right, x);
        top = Math.min(top, y);
        bottom = Math.max(bottom, y);
      }
    }
    this.left = left | 0;
    this.right = right | 0;
    this.top = top | 0;
    this.bottom = bottom | 0;
  }
}
