import { GameFont } from "../../gamemanager/text/GameFont.ts";
import { attempt } from "../../platform/attempt.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { openImage } from "../../platform/graphics/openImage.ts";
import { SpriteFrame } from "../../platform/graphics/SpriteFrame.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";

// If a picture, font or figure can't be loaded, this is logged and nothing is drawn for it. The player can play on.

export function loadImage(path: string): Bitmap {
  return attempt(`Picture ${path}`, () => openImage(path)) ?? new Bitmap();
}

export function loadFont(path: string): GameFont | null {
  return attempt(`Font ${path}`, () => new GameFont(path));
}

export function loadSkeleton(folder: string, scale: number, atlasFolder?: string): SkeletonResources | null {
  return attempt(`Skeleton ${folder}`, () => new SkeletonResources(folder, scale, atlasFolder));
}

/** Loads the pictures of an animation from one sheet. */
export function loadFrames(path: string): readonly SpriteFrame[] {
  return attempt(`Frames ${path}`, () => SpriteFrame.loadFrames(path)) ?? [];
}
