import { GameFont } from "../gamemanager/GameFont.ts";
import { AssetStore } from "../platform/AssetStore.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SpriteFrame } from "../platform/graphics/SpriteFrame.ts";
import { SkeletonResources } from "../skeletal/SkeletonResources.ts";
import { runGuarded } from "./runGuarded.ts";

// A picture, font or figure that is missing must not keep anybody from playing: it is logged, and nothing is drawn for it.

export function loadImage(path: string): Bitmap {
  return runGuarded(`Picture ${path}`, () => openImage(path)) ?? new Bitmap();
}

/** An image that is stored finer than it is drawn lies in a package of its own name, which tells its size. */
function openImage(path: string): Bitmap {
  if (!AssetStore.exists(path.replace(/(\.png)?$/, ".atlas"))) return new Bitmap(path);
  Bitmap.loadPackage(path);
  const image = new Bitmap(path);
  Bitmap.disposePackage(path);
  // It is never drawn much smaller, and a smaller copy would be soft and have a dark edge.
  image.texture?.setFilter("linear", "linear");
  return image;
}

export function loadFont(path: string): GameFont | null {
  return runGuarded(`Font ${path}`, () => new GameFont(path));
}

export function loadSkeleton(folder: string, scale: number, atlasFolder?: string): SkeletonResources | null {
  return runGuarded(`Skeleton ${folder}`, () => new SkeletonResources(folder, scale, atlasFolder));
}

/** Pictures of an animation that lie on one sheet. */
export function loadFrames(path: string): readonly SpriteFrame[] {
  return runGuarded(`Frames ${path}`, () => SpriteFrame.loadFrames(path)) ?? [];
}
