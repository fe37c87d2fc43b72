import type { EdgeOffsets } from "../entity/EntityMapInfo.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { CollisionAABB } from "./CollisionAABB.ts";

/** A box that a level gives an object which has no picture to take it from. */
export class CollisionBlender extends CollisionAABB {
  private readonly offsets: EdgeOffsets;

  constructor(owner: GameObject, [left, top, right, bottom]: EdgeOffsets) {
    super(owner);
    this.offsets = [
      Math.min(left, right),
      Math.min(top, bottom),
      Math.max(left, right),
      Math.max(top, bottom),
    ];
    this.update();
  }

  override update(): void {
    const { x, y } = this.owner.position;
    const [left, top, right, bottom] = this.offsets;
    this.left = Math.trunc(x + left);
    this.top = Math.trunc(y + top);
    this.right = Math.trunc(x + right);
    this.bottom = Math.trunc(y + bottom);
    this.shrink(this.shrinkPercentX, this.shrinkPercentY);
  }
}
