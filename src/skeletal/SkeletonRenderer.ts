import type { Batch } from "../platform/graphics/Batch.ts";
import type { Skeleton } from "./Skeleton.ts";

/** Draws skeletons slot by slot. */
export class SkeletonRenderer {
  draw(_batch: Batch, _skeleton: Skeleton): void {}
}
