import { GameFont } from "../../gamemanager/text/GameFont.ts";
import { attempt } from "../../platform/attempt.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { openImage } from "../../platform/graphics/openImage.ts";
import { SpriteFrame } from "../../platform/graphics/SpriteFrame.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";

// A picture, font or figure that is missing must not keep anybody from playing: it is logged, and nothing is drawn for it.

export function loadImage(path: string): Bitmap {
  return attempt(`Picture ${path}`, () => openImage(path)) ?? new Bitmap();
}

export function loadFont(path: string): GameFont | null {
  return attempt(`Font ${path}`, () => new GameFont(path));
}

export function loadSkeleton(folder: string, scale: number, atlasFolder?: string): SkeletonResources | null {
  return attempt(`Skeleton ${folder}`, () => new SkeletonResources(folder, scale, atlasFolder));
}

/** Pictures of an animation that lie on one sheet. */
export function loadFrames(path: string): readonly SpriteFrame[] {
  return attempt(`Frames ${path}`, () => SpriteFrame.loadFrames(path)) ?? [];
}
