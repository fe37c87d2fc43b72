import { Debug, LogTag } from "../Debug.ts";
import { AssetBundles, listOf, parentOf, START_BUNDLE } from "./AssetBundles.ts";
import type { AssetPreloader, PreloaderState } from "./AssetPreloader.ts";
import { AssetStore, cleanPath } from "./AssetStore.ts";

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

/** Fetches bundles of files when they are first needed, and one bundle ahead of what is in use. */
export class HTMLAssetsFilter {
  static views: BundleViews | null = null;
  /** While there is none, every file counts as present. */
  static preloader: Pick<AssetPreloader, "preload"> | null = null;

  private static readonly loadedBundles = new Set([START_BUNDLE]);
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

  /**
   * Every loader asks before it opens a file. True: the file isn't here yet and is being fetched; don't load. The name
   * of a bundle asks for all of it.
   */
  static skipLoad(path: string): boolean {
    const name = HTMLAssetsFilter.bundleNameFor(path);
    if (name === null) return false;
    const isMissing = !HTMLAssetsFilter.isBundleLoaded(path);
    if (isMissing) HTMLAssetsFilter.requestBundle(name);
    const next = AssetBundles.findNext(name);
    if (next !== null) HTMLAssetsFilter.queueOrStart(next);
    return isMissing;
  }

  static isBundleLoaded(path: string): boolean {
    const name = HTMLAssetsFilter.bundleNameFor(path);
    return name === null || !HTMLAssetsFilter.preloader || HTMLAssetsFilter.loadedBundles.has(name);
  }

  /** What no bundle names comes with its folder. Null when the server has no such file. */
  static bundleNameFor(path: string): string | null {
    const clean = cleanPath(path);
    return AssetBundles.find(clean) ?? [clean, parentOf(clean)].find(AssetStore.isLooseFolder) ?? null;
  }

  /** The place of the path's folder among those that are registered; -1 for one that isn't. */
  static folderIndex(path: string): number {
    return AssetBundles.findIndex(cleanPath(path));
  }

  /** Fetches them one after the other, behind what is already being fetched. */
  static preloadBackgroundBundles(names: readonly string[]): void {
    for (const name of names) HTMLAssetsFilter.queueOrStart(name);
  }

  /** The player has chosen something: the bundle with this path comes before all that only wait for their turn. */
  static prefetch(path: string): void {
    const name = HTMLAssetsFilter.bundleNameFor(path);
    if (name !== null) HTMLAssetsFilter.startBundle(name);
  }

  /** For whoever fetches a bundle by himself. */
  static markLoaded(name: string): void {
    HTMLAssetsFilter.loadedBundles.add(name);
  }

  /** Fetches at once when nothing else is being fetched, otherwise when its turn comes. */
  private static queueOrStart(name: string): void {
    if (HTMLAssetsFilter.loadingBundles.size === 0) HTMLAssetsFilter.startBundle(name);
    else if (!HTMLAssetsFilter.bundleQueue.includes(name)) HTMLAssetsFilter.bundleQueue.push(name);
  }

  /** The player went elsewhere: no view waits any longer. */
  static forgetWaitingView(): void {
    HTMLAssetsFilter.waitingViewId = NO_VIEW;
    HTMLAssetsFilter.missedBundles.clear();
  }

  /** The view that misses the bundle waits for it. */
  private static requestBundle(name: string): void {
    if (HTMLAssetsFilter.waitingViewId === NO_VIEW) {
      HTMLAssetsFilter.waitingViewId = HTMLAssetsFilter.views?.claimCreatedView() ?? NO_VIEW;
    }
    if (HTMLAssetsFilter.waitingViewId !== NO_VIEW) HTMLAssetsFilter.missedBundles.add(name);
    HTMLAssetsFilter.startBundle(name);
  }

  private static startBundle(name: string): void {
    const { preloader, loadedBundles, loadingBundles } = HTMLAssetsFilter;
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
    preloader.preload(listOf(name), {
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
