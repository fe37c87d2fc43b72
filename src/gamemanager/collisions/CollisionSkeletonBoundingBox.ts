import type { BoundingBoxAttachment } from "../../skeletal/BoundingBoxAttachment.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import type { GameObject } from "../GameObject.ts";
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
    this.left = 2147483647;
    this.top = 2147483647;
    this.right = -2147483648;
    this.bottom = -2147483648;
    if (!this.slot.attachment) return;
    const vertices = this.worldVertices;
    this.attachment.computeAllWorldVertices(this.slot, vertices);
    for (let corner = 0; corner < vertices.length; corner += 2) {
      const x = vertices[corner] as number;
      const y = vertices[corner + 1] as number;
      this.left = Math.min(this.left, x);
      this.right = Math.max(this.right, x);
      this.top = Math.min(this.top, y);
      this.bottom = Math.max(this.bottom, y);
    }
    this.left = Math.trunc(this.left);
    this.right = Math.trunc(this.right);
    this.top = Math.trunc(this.top);
    this.bottom = Math.trunc(this.bottom);
  }
}
