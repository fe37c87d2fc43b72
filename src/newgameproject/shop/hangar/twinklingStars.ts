import { makeFigure } from "../../../gamemanager/gui/figures.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";

/** They twinkle around what is sold or won. */
export const loadStars = () => new SkeletonResources("Images/GUI/storeItemAssets/stars", 0.5);

const STARS = PlatformService.getAnimID("stars");

/** Around each thing they twinkle for themselves. */
export function makeStars(resources: SkeletonResources): GameSkeleton {
  const stars = makeFigure(null, resources, 0, 0);
  stars.begin(STARS, -1);
  stars.setAnimationTime(PlatformService.getRandomFloat(0, stars.getAnimationDuration()));
  return stars;
}

/** One step further, around a thing that may move and grow. */
export function updateStars(stars: GameSkeleton, x: number, y: number, scale: number): void {
  stars.skeleton.setPosition(x, y);
  stars.skeleton.getRootBone()?.setUniformScale(scale);
  stars.update();
}
