import { makeFigure } from "../../../gamemanager/gui/figures.ts";
import { AssetBundles } from "../../../platform/files/AssetBundles.ts";
import { AssetStore } from "../../../platform/files/AssetStore.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadSkeleton } from "../../assets/looseLoading.ts";
import { PARKED_PLANES } from "../../flightBundles.ts";
import { InformationUnit } from "../InformationUnit.ts";
import { ItemKind, isWeaponKind } from "../ItemKind.ts";

const loaded = new Map<string, SkeletonResources>();

/** True if the item has a figure. Planes load one by one, and the files of a plane aren't known before that. */
const hasFigure = (folder: string) =>
  AssetBundles.find(folder) === folder || AssetStore.exists(`${folder}/skeleton.skel`);

/**
 * Returns the figure of an item, loaded once for each menu. Null if the item has only a picture, or if its figure
 * hasn't loaded yet.
 */
export function getStoreItemSkeleton(scale: number, item: string): SkeletonResources | null {
  const folder = `${PARKED_PLANES}/${item}`;
  if (!hasFigure(folder)) return null;
  const key = `${item} ${scale}`;
  const known = loaded.get(key);
  if (known) return known;
  const figure = loadSkeleton(`${folder}/`, scale);
  if (!figure?.skeletonData) return null;
  loaded.set(key, figure);
  return figure;
}

/** Places the figure of an item on the screen, in its first animation. */
export function makeStoreItemFigure(item: string, x = 0, y = 0): GameSkeleton | null {
  const resources = getStoreItemSkeleton(getStoreItemSkeletonScale(item), item);
  const figure = resources && makeFigure(null, resources, x, y);
  figure?.begin(resources?.skeletonData?.animations[0]?.id ?? 0, -1);
  return figure;
}

/** The size in which figures stand on cards. */
export function getStoreItemSkeletonScale(item: string): number {
  const kind = InformationUnit.getKind(item);
  if (kind === ItemKind.CHARACTER) return 0.5;
  return isWeaponKind(kind) || kind === ItemKind.GADGET ? 0.45 : 0.35;
}

function disposeCaches(): void {
  for (const figure of loaded.values()) figure.dispose();
  loaded.clear();
}

registerStatics({ name: "goodFigures", phase: "level", _deallocateStatic: disposeCaches });
