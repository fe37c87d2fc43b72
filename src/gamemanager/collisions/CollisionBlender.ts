/*
 * Keeps a box at fixed offsets from its owner's position, in place of the size of an animation.
 * The offsets are sorted once in the constructor, and each update lays the box anew from them.
 */
import type { EdgeOffsets } from "../entity/EntityMapInfo.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { Edges } from "../geometry/Edges.ts";
import { CollisionAABB } from "./CollisionAABB.ts";

/** A box whose size comes from the level, for objects without a picture. */
export class CollisionBlender extends CollisionAABB {
  private readonly offsets = new Edges();

  constructor(owner: GameObject, [left, top, right, bottom]: EdgeOffsets) {
    super(owner);
    // The level may give opposite edges in either order: 10 and -10 become -10 and 10.
    this.offsets.left = Math.min(left, right);
    this.offsets.top = Math.min(top, bottom);
    this.offsets.right = Math.max(left, right);
    this.offsets.bottom = Math.max(top, bottom);
    this.update();
  }

  override update(): void {
    const { offsets } = this;
    const { x, y } = this.owner.position;
    this.left = Math.trunc(x + offsets.left);
    this.top = Math.trunc(y + offsets.top);
    this.right = Math.trunc(x + offsets.right);
    this.bottom = Math.trunc(y + offsets.bottom);
    // The edges were just set afresh, so the shrinking doesn't add up over updates.
    this.shrink(this.shrinkPercentX, this.shrinkPercentY);
  }
}
