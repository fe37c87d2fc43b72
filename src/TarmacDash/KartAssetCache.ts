import type { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { SpriteFrame } from "../platform/graphics/SpriteFrame.ts";
import type { SkeletonResources } from "../skeletal/SkeletonResources.ts";

/** Pictures that many objects of a race show, loaded with the level and freed with its view. */
export class KartAssetCache {
  static coinFrames: readonly SpriteFrame[] = [];
  static shadow: Bitmap | null = null;
  static boxSkeleton: SkeletonResources | null = null;
  /** The read-outs make their buttons' pictures and leave them here to be freed. */
  static hudButtonImages: Bitmap[] = [];

  static loadLevelImages(_paths: readonly string[]): void {}

  /** By file name in lower case, like "palm1.png". */
  static getImage(_name: string): Bitmap | null {
    return null;
  }

  static release(): void {}
}
