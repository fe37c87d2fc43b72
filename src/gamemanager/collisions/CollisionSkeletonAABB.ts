import type { Skeleton } from "../../skeletal/Skeleton.ts";
import type { GameObject } from "../GameObject.ts";
import { CollisionAABB } from "./CollisionAABB.ts";

/** One upright box for each bounding box of an object's skeleton. */
export class CollisionSkeletonAABB extends CollisionAABB {
  constructor(_skeleton: Skeleton, owner: GameObject) {
    super(owner);
  }

  getBoundingBox(_index: number): CollisionAABB | null {
    return null;
  }
  getBoundingBoxIndex(_name: string): number {
    return -1;
  }
}
