import { Debug, LogTag } from "../Debug.ts";
import type { AssetPreloader, PreloaderState } from "./AssetPreloader.ts";
import {
  BUNDLE_FOLDERS,
  FIRST_FOLDERS,
  FOLDERS_IN_ORDER,
  MENU_FOLDERS,
  ROAD_FOLDERS,
} from "./bundleFolders.ts";

/** What the bundles need of the views. The game manager fills it in. */
export interface BundleViews {
  /**
   * Asked when a file is missing. The view that was made last, if it hasn't been asked before, now waits: returns
   * its id, and lets it stand still with its picture on the screen. Otherwise NO_VIEW.
   */
  claimCreatedView(): number;
  /** Everything that the view missed is here: makes it again. */
  recreateView(id: number): void;
  /** Something didn't come after several tries: tells the player and leads him back to where he can go on. */
  bundleFailed(id: number): void;
}

export const NO_VIEW = -1;

/** Fetches folders of files when they are first needed, and one folder ahead of what is in use. */
export class HTMLAssetsFilter {
  static views: BundleViews | null = null;
  /** While there is none, every file counts as present. */
  static preloader: Pick<AssetPreloader, "preload"> | null = null;

  private static readonly loadedBundles = new Set<string>();
  private static readonly loadingBundles = new Set<string>();
  private static readonly bundleQueue: string[] = [];
  private static waitingViewId = NO_VIEW;
  /** What the waiting view has missed. */
  private static readonly missedBundles = new Set<string>();
  /** How far each bundle has come, once its list is here. */
  private static readonly states = new Map<string, PreloaderState>();

  /** The share of what the waiting view misses that is here, 0 to 1. */
  static get missedProgress(): number {
    let loaded = 0;
    let total = 0;
    for (const name of HTMLAssetsFilter.missedBundles) {
      const state = HTMLAssetsFilter.states.get(name);
      if (!state) return 0;
      loaded += state.loadedBytes;
      total += state.totalBytes;
    }
    return total === 0 ? 0 : loaded / total;
  }

  /** Every loader asks before it opens a file. True: the file isn't here yet and is being fetched; don't load. */
  static skipLoad(path: string): boolean {
    const row = HTMLAssetsFilter.folderIndex(path);
    const folder = BUNDLE_FOLDERS[row];
    if (folder === undefined) return false;
    const isMissing = !HTMLAssetsFilter.isBundleLoaded(path);
    if (isMissing) HTMLAssetsFilter.requestBundle(folder);
    const next = FOLDERS_IN_ORDER[row + 1];
    if (next !== undefined) HTMLAssetsFilter.queueOrStart(next);
    return isMissing;
  }

  static isBundleLoaded(path: string): boolean {
    const name = HTMLAssetsFilter.bundleNameFor(path);
    return name === null || !HTMLAssetsFilter.preloader || HTMLAssetsFilter.loadedBundles.has(name);
  }

  static bundleNameFor(path: string): string | null {
    const folder = BUNDLE_FOLDERS[HTMLAssetsFilter.folderIndex(path)];
    return folder === undefined ? null : bundleName(folder);
  }

  /** Row of the bundle folder that holds the file, or -1. */
  static folderIndex(path: string): number {
    const clean = path.replaceAll("\\", "/");
    return BUNDLE_FOLDERS.findIndex((folder) => clean.includes(folder));
  }

  static preloadBehindMenus(): void {
    for (const folder of MENU_FOLDERS) HTMLAssetsFilter.queueOrStart(folder);
  }

  /** The player is looking for a race. */
  static preloadFirstRace(): void {
    for (const folder of FIRST_FOLDERS) HTMLAssetsFilter.queueOrStart(folder);
  }

  /** Who has finished a race will want the other lands. */
  static preloadBackgroundBundles(): void {
    for (const folder of ROAD_FOLDERS) HTMLAssetsFilter.queueOrStart(folder);
  }

  /** The player has chosen something: the folder with this path comes before all that only wait for their turn. */
  static prefetch(path: string): void {
    const folder = BUNDLE_FOLDERS[HTMLAssetsFilter.folderIndex(path)];
    if (folder !== undefined) HTMLAssetsFilter.startBundle(folder);
  }

  /** Fetches at once when nothing else is being fetched, otherwise when its turn comes. */
  static queueOrStart(folder: string): void {
    if (HTMLAssetsFilter.loadingBundles.size === 0) HTMLAssetsFilter.startBundle(folder);
    else if (!HTMLAssetsFilter.bundleQueue.includes(folder)) HTMLAssetsFilter.bundleQueue.push(folder);
  }

  /** The player went elsewhere: no view waits any longer. */
  static forgetWaitingView(): void {
    HTMLAssetsFilter.waitingViewId = NO_VIEW;
    HTMLAssetsFilter.missedBundles.clear();
  }

  /** The view that misses the folder waits for it. */
  private static requestBundle(folder: string): void {
    if (HTMLAssetsFilter.waitingViewId === NO_VIEW) {
      HTMLAssetsFilter.waitingViewId = HTMLAssetsFilter.views?.claimCreatedView() ?? NO_VIEW;
    }
    if (HTMLAssetsFilter.waitingViewId !== NO_VIEW) HTMLAssetsFilter.missedBundles.add(bundleName(folder));
    HTMLAssetsFilter.startBundle(folder);
  }

  private static startBundle(folder: string): void {
    const { preloader, loadedBundles, loadingBundles } = HTMLAssetsFilter;
    const name = bundleName(folder);
    if (!preloader || loadedBundles.has(name)) {
      HTMLAssetsFilter.startNext();
      return;
    }
    if (loadingBundles.has(name)) {
      Debug.log(`Bundle already preloading:${name}`, LogTag.WARNING);
      HTMLAssetsFilter.startNext();
      return;
    }
    loadingBundles.add(name);
    preloader.preload(`${name}.txt`, {
      update: (state) => HTMLAssetsFilter.onProgress(name, state),
      error: (file) => HTMLAssetsFilter.onFailure(name, file),
    });
  }

  private static startNext(): void {
    if (HTMLAssetsFilter.loadingBundles.size > 0) return;
    const next = HTMLAssetsFilter.bundleQueue.shift();
    if (next !== undefined) HTMLAssetsFilter.startBundle(next);
  }

  private static onProgress(name: string, state: PreloaderState): void {
    HTMLAssetsFilter.states.set(name, state);
    if (state.loadedBytes < state.totalBytes) return;
    Debug.log(`Bundle preloadBundle complete:${name}`, LogTag.INFO);
    HTMLAssetsFilter.loadedBundles.add(name);
    HTMLAssetsFilter.finish(name, true);
  }

  private static onFailure(name: string, file: string): void {
    Debug.printException(`HTMLAssetsFilter->${name}`, `This file didn't come: ${file}`);
    HTMLAssetsFilter.finish(name, false);
  }

  /** Tells the view that waits, if this decides its fate, and goes on with the queue. */
  private static finish(name: string, hasArrived: boolean): void {
    const { views, waitingViewId, missedBundles, loadedBundles } = HTMLAssetsFilter;
    HTMLAssetsFilter.loadingBundles.delete(name);
    const isDecided = !hasArrived || [...missedBundles].every((missed) => loadedBundles.has(missed));
    if (views && missedBundles.has(name) && isDecided) {
      HTMLAssetsFilter.forgetWaitingView();
      try {
        if (hasArrived) views.recreateView(waitingViewId);
        else views.bundleFailed(waitingViewId);
      } catch (failure) {
        Debug.printException(`HTMLAssetsFilter->${name}`, failure);
      }
    }
    HTMLAssetsFilter.startNext();
  }
}

function bundleName(folder: string): string {
  return folder.replaceAll("/", "_");
}
