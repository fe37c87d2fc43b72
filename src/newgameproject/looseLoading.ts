import { GameFont } from "../gamemanager/GameFont.ts";
import { Debug } from "../platform/Debug.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SpriteFrame } from "../platform/graphics/SpriteFrame.ts";
import { SkeletonResources } from "../skeletal/SkeletonResources.ts";

// A picture, font or figure that is missing must not keep anybody from playing: it is logged, and nothing is drawn for it.

export function loadImage(path: string): Bitmap {
  try {
    return new Bitmap(path);
  } catch (failure) {
    Debug.printException(`Picture ${path}`, failure);
    return new Bitmap();
  }
}

export function loadFont(path: string): GameFont | null {
  try {
    return new GameFont(path);
  } catch (failure) {
    Debug.printException(`Font ${path}`, failure);
    return null;
  }
}

export function loadSkeleton(folder: string, scale: number, atlasFolder?: string): SkeletonResources | null {
  try {
    return new SkeletonResources(folder, scale, atlasFolder);
  } catch (failure) {
    Debug.printException(`Skeleton ${folder}`, failure);
    return null;
  }
}

/** Pictures of an animation that lie on one sheet. */
export function loadFrames(path: string): readonly SpriteFrame[] {
  try {
    return SpriteFrame.loadFrames(path);
  } catch (failure) {
    Debug.printException(`Frames ${path}`, failure);
    return [];
  }
}
