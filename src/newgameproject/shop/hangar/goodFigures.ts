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

/** Planes come one by one, so nobody knows of their files before they are here. */
const hasFigure = (folder: string) =>
  AssetBundles.find(folder) === folder || AssetStore.exists(`${folder}/skeleton.skel`);

/**
 * The figure of a thing of the shop, loaded once for each menu. Null for one that has none, and is shown by its picture, or
 * whose figure is still on its way.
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

/** The same figure on the screen, in its first animation. */
export function makeStoreItemFigure(item: string, x = 0, y = 0): GameSkeleton | null {
  const resources = getStoreItemSkeleton(getStoreItemSkeletonScale(item), item);
  const figure = resources && makeFigure(null, resources, x, y);
  figure?.begin(resources?.skeletonData?.animations[0]?.id ?? 0, -1);
  return figure;
}

/** So large figures stand on cards. */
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
