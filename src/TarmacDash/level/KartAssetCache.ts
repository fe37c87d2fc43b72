import { loadImage } from "../../newgameproject/assets/looseLoading.ts";
import { attempt } from "../../platform/attempt.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SpriteFrame } from "../../platform/graphics/SpriteFrame.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";

/** Images that many objects of a race use. They are loaded with the level. */
export class KartAssetCache {
  private static readonly levelImages = new Map<string, Bitmap>();
  static coinFrames: readonly SpriteFrame[] = [];
  static shadow: Bitmap | null = null;
  /** Warns the player of a shot that is still below the screen. */
  static warning: Bitmap | null = null;
  /** Shows where a rival behind the player is. */
  static mark: Bitmap | null = null;
  static boxSkeleton: SkeletonResources | null = null;

  static loadLevelImages(paths: readonly string[]): void {
    const { levelImages } = KartAssetCache;
    for (const path of paths) {
      const name = path.slice(path.lastIndexOf("/") + 1).toLowerCase();
      levelImages.set(name, loadImage(path));
    }
    KartAssetCache.coinFrames =
      attempt("KartAssetCache: coin frames", () =>
        SpriteFrame.loadFramesReversed("Images/Sprites/coinSprites1/coin"),
      ) ?? [];
    KartAssetCache.shadow = new Bitmap("Images/Sprites/shadow.png");
    KartAssetCache.warning = new Bitmap("Images/close.png");
    KartAssetCache.mark = new Bitmap("Images/GUI/hud/aiMark.png");
    KartAssetCache.boxSkeleton = new SkeletonResources("Images/GameObjects/powerUp", 1);
  }

  /** Finds an image by its file name in lower case, such as "palm1.png". */
  static getImage(name: string): Bitmap | null {
    return KartAssetCache.levelImages.get(name) ?? null;
  }

  static release(): void {
    KartAssetCache.levelImages.clear();
    KartAssetCache.coinFrames = [];
    KartAssetCache.shadow = null;
    KartAssetCache.warning = null;
    KartAssetCache.mark = null;
    KartAssetCache.boxSkeleton = null;
  }
}
