import { makeFigure } from "../../../gamemanager/gui/figures.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";

/** Stars that twinkle around things that are sold or won. */
export const loadStars = () => new SkeletonResources("Images/GUI/storeItemAssets/stars", 0.5);

const STARS = PlatformService.getAnimID("stars");

/** Begins at a random moment, so that the stars around several things don't twinkle together. */
export function makeStars(resources: SkeletonResources): GameSkeleton {
  const stars = makeFigure(null, resources, 0, 0);
  stars.begin(STARS, -1);
  stars.setAnimationTime(PlatformService.getRandomFloat(0, stars.getAnimationDuration()));
  return stars;
}

/** Moves the stars on by one step, around a thing that may move and grow. */
export function updateStars(stars: GameSkeleton, x: number, y: number, scale: number): void {
  stars.skeleton.setPosition(x, y);
  stars.skeleton.getRootBone()?.setUniformScale(scale);
  stars.update();
}
