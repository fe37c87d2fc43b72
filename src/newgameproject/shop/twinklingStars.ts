import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";

/** They twinkle around what is sold or won. */
export const loadStars = () => new SkeletonResources("Images/GUI/storeItemAssets/stars", 0.5);

/** One step further, around a thing that may move and grow. */
export function updateStars(stars: GameSkeleton, x: number, y: number, scale: number): void {
  stars.skeleton.setPosition(x, y);
  stars.skeleton.getRootBone()?.setUniformScale(scale);
  stars.update();
}
