import { Debug } from "../../platform/Debug.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { GameFont } from "../text/GameFont.ts";

export const IMAGE_FOLDER = "gameData";

/** The pictures, fonts and skeletons of one map. Each is loaded once; one that can't be is told and missing. */
export class MapResources {
  readonly textures = new Map<string, Bitmap>();
  readonly fonts = new Map<string, GameFont>();
  readonly skeletonResources = new Map<string, SkeletonResources>();

  getTexture(name: string, mapPath: string): Bitmap | null {
    return find(this.textures, name, () => loadTexture(`${getFolder(mapPath)}/${IMAGE_FOLDER}/${name}`));
  }

  getFont(name: string, mapPath: string): GameFont | null {
    return find(this.fonts, name, () => new GameFont(`${getFolder(mapPath)}/${IMAGE_FOLDER}/${name}`));
  }

  getSkeletonResources(name: string, mapPath: string): SkeletonResources | null {
    return find(
      this.skeletonResources,
      name,
      () => new SkeletonResources(`${getFolder(mapPath)}/${IMAGE_FOLDER}/${name}`, 1),
    );
  }

  dispose(): void {
    for (const texture of this.textures.values()) Bitmap.dispose(texture);
    for (const font of this.fonts.values()) font.dispose();
    for (const skeleton of this.skeletonResources.values()) skeleton.dispose();
    this.textures.clear();
    this.fonts.clear();
    this.skeletonResources.clear();
  }
}

/** The folder of a map file, without a slash at the end. */
export function getFolder(mapPath: string): string {
  return mapPath.slice(0, Math.max(0, mapPath.lastIndexOf("/")));
}

function find<T>(cache: Map<string, T>, name: string, load: () => T): T | null {
  const known = cache.get(name);
  if (known !== undefined) return known;
  try {
    const loaded = load();
    cache.set(name, loaded);
    return loaded;
  } catch (failure) {
    Debug.printException(`MapResources->${name}`, failure);
    return null;
  }
}

/** Pictures are clamped at their edges. A ".tex" is a surface that goes on and on in both directions. */
function loadTexture(path: string): Bitmap {
  const isPicture = Bitmap.isPacked(path) || TextFileIO.exists(`${path}.png`);
  const bitmap = new Bitmap(isPicture ? path : `${path}.tex`);
  const wrap = isPicture ? "clamp" : "repeat";
  if (!Bitmap.isPacked(path)) bitmap.texture?.setWrap(wrap, wrap);
  return bitmap;
}
