import { GameManager } from "../../gamemanager/GameManager.ts";
import { makeFigure } from "../../gamemanager/gui/figures.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { loadImage, loadSkeleton } from "../assets/looseLoading.ts";

const ENTRANCE = "enter";

export function makeButton(id: number, picture: string, x: number, y: number, scale = 1): GUIObject {
  const button = GUIObject.createFromBitmap(id, x, y, loadImage(picture));
  button.setBaseScale(scale);
  button.setPosition(x, y);
  return button;
}

/** Creates a figure that repeats an animation. If it has an entrance, that plays first. */
export function showFigure(
  resources: SkeletonResources,
  listener: AnimationEventListener | null,
  animation: string,
  x: number,
  y: number,
): GameSkeleton {
  const figure = makeFigure(listener, resources, x, y);
  if (figure.stateData.skeletonData.findAnimation(ENTRANCE)) figure.playThenLoop(ENTRANCE, animation);
  else figure.begin(PlatformService.getAnimID(animation), -1);
  return figure;
}

/** Creates a figure that fills the screen and can't be clicked. Returns null if its files are damaged. */
export function showScene(folder: string): GameSkeleton | null {
  const resources = loadSkeleton(folder, 1);
  return (
    resources &&
    showFigure(resources, null, "idle", GameManager.screenWidth / 2, GameManager.screenHeight / 2)
  );
}
