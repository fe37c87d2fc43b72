import { attempt } from "../../platform/attempt.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { GameFont } from "../text/GameFont.ts";

export const IMAGE_FOLDER = "gameData";

/**
 * The images, fonts and skeletons of one map. Each is loaded once. If that fails, it is logged once and the object goes
 * without.
 */
export class MapResources {
  private readonly textures = new Map<string, Bitmap | null>();
  private readonly fonts = new Map<string, GameFont | null>();
  private readonly skeletonResources = new Map<string, SkeletonResources | null>();

  getTexture(name: string, mapPath: string): Bitmap | null {
    return find(this.textures, name, mapPath, loadTexture);
  }

  getFont(name: string, mapPath: string): GameFont | null {
    return find(this.fonts, name, mapPath, (path) => new GameFont(path));
  }

  getSkeletonResources(name: string, mapPath: string): SkeletonResources | null {
    return find(this.skeletonResources, name, mapPath, (path) => new SkeletonResources(path, 1));
  }

  dispose(): void {
    for (const texture of this.textures.values()) if (texture) Bitmap.dispose(texture);
    for (const font of this.fonts.values()) font?.dispose();
    for (const skeleton of this.skeletonResources.values()) skeleton?.dispose();
    this.textures.clear();
    this.fonts.clear();
    this.skeletonResources.clear();
  }
}

/** Returns the folder of a map file, without a slash at the end. */
export function getFolder(mapPath: string): string {
  return mapPath.slice(0, Math.max(0, mapPath.lastIndexOf("/")));
}

/**
 * Finds a resource by its full path, because two maps that are shown together may use the same name for different
 * things.
 */
function find<T>(
  cache: Map<string, T | null>,
  name: string,
  mapPath: string,
  load: (path: string) => T,
): T | null {
  const path = `${getFolder(mapPath)}/${IMAGE_FOLDER}/${name}`;
  const known = cache.get(path);
  if (known !== undefined) return known;
  const loaded = attempt(`MapResources->${path}`, () => load(path));
  cache.set(path, loaded);
  return loaded;
}

/** Loads an image, which ends at its edges, or a ".tex" surface, which repeats in both directions. */
function loadTexture(path: string): Bitmap {
  const isPicture = Bitmap.isPacked(path) || TextFileIO.exists(`${path}.png`);
  const bitmap = new Bitmap(isPicture ? path : `${path}.tex`);
  const wrap = isPicture ? "clamp" : "repeat";
  if (!Bitmap.isPacked(path)) bitmap.texture?.setWrap(wrap, wrap);
  return bitmap;
}
