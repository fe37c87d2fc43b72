import { DictionaryKeyValue } from "../DictionaryKeyValue.ts";
import { TextureAtlas } from "./TextureAtlas.ts";
import type { AtlasRegion } from "./TextureRegion.ts";

/** The loaded packages by "<folder>/<name>.atlas". */
export const loadedPackages = new DictionaryKeyValue<string, TextureAtlas>();

export function loadPackage(_name: string): void {}

export function findInPackages(_path: string): AtlasRegion | null {
  return null;
}

/** The region of an image that is about to be loaded, when it was packed. */
export function findRegionFor(_path: string): AtlasRegion | null {
  return null;
}

export function isPacked(_path: string): boolean {
  return false;
}

export function loadTextureAtlas(path: string): TextureAtlas {
  return TextureAtlas.load(path.replaceAll("//", "/"));
}

export function disposePackage(_name: string): void {}

export function disposePackages(): void {}

export function forgetAll(): void {}

export function loadLevelPackage(): void {}

export function getLevelPackageNumber(_levelIndex: number): number {
  return 0;
}

export function packFolder(_folder: string): void {}

export function createRuntimeAtlases(): void {}

export function disposeRuntimeAtlases(): void {}

export function disposeRuntimeAtlas(_atlas: unknown): void {}

export function dumpRuntimeAtlas(_atlas: unknown, _name: string): void {}
