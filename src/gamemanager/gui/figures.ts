import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { GameFont } from "../text/GameFont.ts";

/** A skeleton at its place on the screen, with its bones where they belong. */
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

/** A bone that the game can't do without. */
export function needBone({ skeleton, resources }: GameSkeleton, name: string): Bone {
  const bone = skeleton.findBone(name);
  if (!bone) throw new Error(`${resources?.path} has no bone "${name}".`);
  return bone;
}

export function paintFigure(batch: Batch, figure: GameSkeleton): void {
  GameSkeleton.drawSkeleton(batch, figure.skeleton);
}

/** Centred on the bone, as large as the bone says. */
export function drawTextAtBone(batch: Batch, font: GameFont | null, text: string, bone: Bone): void {
  font?.drawStringOn(batch, text, bone);
}
