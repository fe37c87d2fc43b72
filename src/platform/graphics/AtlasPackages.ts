import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../Debug.ts";
import { AssetStore } from "../files/AssetStore.ts";
import { HTMLAssetsFilter } from "../files/HTMLAssetsFilter.ts";
import { PlatformService } from "../page/PlatformService.ts";
import { bitmapHost } from "./BitmapHost.ts";
import { RuntimePacker } from "./RuntimePacker.ts";
import { TextureAtlas } from "./TextureAtlas.ts";
import type { AtlasRegion } from "./TextureRegion.ts";

/** The loaded packages, by names like "<folder>/<name>.atlas". */
const loadedPackages = new DictionaryKeyValue<string, TextureAtlas>();

const normalizeName = (name: string) => `${name.replace(/\.(png|atlas)$/, "").replace(/^\//, "")}.atlas`;

/**
 * Loads a package. From now on, images that it contains are taken from it. If there is no such package, nothing
 * changes.
 */
export function loadPackage(name: string): void {
  const path = normalizeName(name);
  if (isLoaded(path) || HTMLAssetsFilter.skipLoad(path) || !AssetStore.exists(path)) return;
  loadedPackages.put(path, loadTextureAtlas(path));
}

/**
 * True if the package is loaded. Its textures are checked, because a change of view disposes of packages without
 * telling this file.
 */
const isLoaded = (path: string) => (loadedPackages.get(path)?.textures.length ?? 0) > 0;

/** Packs the pictures of a folder onto shared pages, if no package was made for it. */
export function packFolder(folder: string): void {
  const path = `${folder}/packed.atlas`;
  if (isLoaded(path) || HTMLAssetsFilter.skipLoad(`${folder}/`)) return;
  const packer = new RuntimePacker();
  for (const file of AssetStore.list(folder)) {
    const picture = file.endsWith(".png") && !isPage(file) ? AssetStore.getImage(file) : null;
    if (picture) packer.pack(file.slice(folder.length + 1, -".png".length), picture);
  }
  packer.updateTextureAtlas();
  bitmapHost.trackDisposable(packer);
  loadedPackages.put(path, packer.atlas);
  if (packer.atlas.textures.length > 1) PlatformService.notify("notice", "More than 2 atlas....");
}

/** True if the picture is a page of a figure, font or package. These stay textures of their own. */
function isPage(file: string): boolean {
  const name = file.slice(0, -".png".length);
  const folder = file.slice(0, file.lastIndexOf("/"));
  return [`${name}.atlas`, `${name}.sprites`, `${folder}/skeleton.atlas`].some(AssetStore.exists);
}

/** Finds a packed image by the path of its own file. */
export function findInPackages(path: string): AtlasRegion | null {
  const image = path.replaceAll("\\", "/").replaceAll(".png", "");
  for (const name of loadedPackages.keys()) {
    const folder = name.slice(0, name.lastIndexOf("/") + 1);
    const region = loadedPackages.get(name)?.findRegion(folder ? image.replaceAll(folder, "") : image);
    if (!region) continue;
    Debug.log(`***Found in package: Bitmap: ${path}, Package:${name}`, LogTag.ENGINE);
    return region;
  }
  return null;
}

export const isPacked = (path: string): boolean => findInPackages(path) !== null;

/** Loads an atlas. If its page is in a loaded package, the atlas uses that one. */
export function loadTextureAtlas(path: string): TextureAtlas {
  const file = path.replaceAll("//", "/");
  const atlas = TextureAtlas.load(file);
  const page = findInPackages(file.replace(/\.atlas$/, ""));
  if (page) atlas.moveTo(page);
  bitmapHost.trackDisposable(atlas);
  return atlas;
}

export function disposePackage(name: string): void {
  const path = normalizeName(name);
  const atlas = loadedPackages.remove(path);
  if (atlas) atlas.dispose();
  else Debug.log(`***Package not found: ${path}`, LogTag.WARNING);
}

export function disposePackages(): void {
  for (const name of loadedPackages.keys()) disposePackage(name);
}

export function forgetAll(): void {
  loadedPackages.clear();
}

/** Loads the pictures of everything beside the road in the current level. */
export function loadLevelPackage(): void {
  loadPackage(`Images/levelPackage/level${getLevelPackageNumber(bitmapHost.getCurrentLevelIndex())}/package`);
}

/** Returns the package of a level. Several levels may share one. */
export function getLevelPackageNumber(levelIndex: number): number {
  return bitmapHost.getLevelPackage(levelIndex);
}
