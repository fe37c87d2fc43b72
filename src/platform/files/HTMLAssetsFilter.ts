import { Debug, LogTag } from "../Debug.ts";
import { AssetBundles, listOf, parentOf, START_BUNDLE } from "./AssetBundles.ts";
import type { AssetPreloader, PreloaderState } from "./AssetPreloader.ts";
import { AssetStore, cleanPath } from "./AssetStore.ts";

/** What the bundles need from the views. The game manager provides it. */
export interface BundleViews {
  /**
   * Called when a file is missing. If the latest view hasn't been claimed yet, it now waits: it stops, its picture
   * stays on the screen, and its id is returned. Otherwise this returns NO_VIEW.
   */
  claimCreatedView(): number;
  /** Makes the view again, because all files that it missed have loaded. */
  recreateView(id: number): void;
  /** Tells the player that files didn't load after several tries, and leads him back to a view that works. */
  bundleFailed(id: number): void;
}

export const NO_VIEW = -1;

/** Loads bundles of files when they are first needed, and the next bundle ahead. */
export class HTMLAssetsFilter {
  static views: BundleViews | null = null;
  /** Without a preloader, every file counts as present. */
  static preloader: Pick<AssetPreloader, "preload"> | null = null;

  private static readonly loadedBundles = new Set([START_BUNDLE]);
  private static readonly loadingBundles = new Set<string>();
  private static readonly bundleQueue: string[] = [];
  private static waitingViewId = NO_VIEW;
  /** The bundles that the waiting view has missed. */
  private static readonly missedBundles = new Set<string>();
  /** The progress of each bundle whose list has loaded. */
  private static readonly states = new Map<string, PreloaderState>();

  /** How much of the missed bundles has loaded, from 0 to 1. */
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
   * Returns true if the file hasn't loaded yet; it is then being fetched and must not be opened. Every loader calls
   * this first. The name of a bundle asks for the whole bundle.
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

  /**
   * Returns the bundle of a file. Files without a registered bundle load with their folder. Null if the server has no
   * such file.
   */
  static bundleNameFor(path: string): string | null {
    const clean = cleanPath(path);
    return AssetBundles.find(clean) ?? [clean, parentOf(clean)].find(AssetStore.isLooseFolder) ?? null;
  }

  /** Returns the place of the path's folder among the registered ones, or -1 if it isn't registered. */
  static folderIndex(path: string): number {
    return AssetBundles.findIndex(cleanPath(path));
  }

  /** Loads bundles one after another, after those that are already loading. */
  static preloadBackgroundBundles(names: readonly string[]): void {
    for (const name of names) HTMLAssetsFilter.queueOrStart(name);
  }

  /**
   * Loads the bundle of this path before all waiting ones, because the player has just chosen something that needs it.
   */
  static prefetch(path: string): void {
    const name = HTMLAssetsFilter.bundleNameFor(path);
    if (name !== null) HTMLAssetsFilter.startBundle(name);
  }

  /** Marks a bundle as loaded, for callers that have fetched it themselves. */
  static markLoaded(name: string): void {
    HTMLAssetsFilter.loadedBundles.add(name);
  }

  /** Loads a bundle at once if no other bundle is loading, otherwise when its turn comes. */
  private static queueOrStart(name: string): void {
    if (HTMLAssetsFilter.loadingBundles.size === 0) HTMLAssetsFilter.startBundle(name);
    else if (!HTMLAssetsFilter.bundleQueue.includes(name)) HTMLAssetsFilter.bundleQueue.push(name);
  }

  /** Called when the player has gone elsewhere. No view waits any longer. */
  static forgetWaitingView(): void {
    HTMLAssetsFilter.waitingViewId = NO_VIEW;
    HTMLAssetsFilter.missedBundles.clear();
  }

  /** Loads a missing bundle and makes the current view wait for it. */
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

  /**
   * Informs the waiting view if this bundle was the last one or has failed, then loads the next bundle in the queue.
   */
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
