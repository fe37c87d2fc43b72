import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { GameFont } from "../text/GameFont.ts";

/** Makes a skeleton at a place on the screen. Its bones are in their places at once. */
export function makeFigure(
  listener: AnimationEventListener | null,
  resources: SkeletonResources,
  x: number,
  y: number,
): GameSkeleton {
  const figure = new GameSkeleton(listener, resources);
  figure.skeleton.setPosition(x, y);
  figure.skeleton.updateWorldTransform();
  return figure;
}

/** Returns a bone that the game can't do without. */
export function needBone({ skeleton, resources }: GameSkeleton, name: string): Bone {
  const bone = skeleton.findBone(name);
  if (!bone) throw new Error(`${resources?.path} has no bone "${name}".`);
  return bone;
}

export function paintFigure(batch: Batch, figure: GameSkeleton): void {
  GameSkeleton.drawSkeleton(batch, figure.skeleton);
}

/** Draws a text centred on a bone, in the size that the bone has. */
export function drawTextAtBone(batch: Batch, font: GameFont | null, text: string, bone: Bone): void {
  font?.drawStringOn(batch, text, bone);
}
