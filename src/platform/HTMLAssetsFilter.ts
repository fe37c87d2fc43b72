import type { AssetPreloader } from "./AssetPreloader.ts";

/** What the bundles need of the views. The game manager fills it in. */
export interface BundleViews {
  /**
   * Called at the first missing file. When a view was made since the last claim, that view now waits for the
   * bundle: returns its id and the view, and forgets that it was made. Otherwise null.
   */
  claimCreatedView(): WaitingView | null;
  /** The bundle is there: tears down the incomplete view and makes it again. */
  recreateView(waiting: WaitingView): void;
  /** The bundle didn't come after several tries: tells the player and leads him somewhere useful. */
  bundleFailed(waiting: WaitingView): void;
}

export interface WaitingView {
  readonly id: number;
  /** The incomplete view, when it was already current. */
  readonly view: object | null;
}

/** Fetches folders of files when they are first needed, and one folder ahead of what is in use. */
export class HTMLAssetsFilter {
  static views: BundleViews | null = null;
  /** While there is none, every file counts as present. */
  static preloader: AssetPreloader | null = null;

  /** Every loader asks before it opens a file. True: the file isn't here yet and is being fetched; don't load. */
  static skipLoad(_path: string): boolean {
    return false;
  }

  static isBundleLoaded(_path: string): boolean {
    return true;
  }

  static bundleNameFor(_path: string): string | null {
    return null;
  }

  /** Row of the bundle folder that holds the file, or -1. */
  static folderIndex(_path: string): number {
    return -1;
  }

  /** Fetches at once when nothing else is being fetched, otherwise when its turn comes. */
  static queueOrStart(_folder: string): void {}

  static preloadBackgroundBundles(): void {}

  /** The player went elsewhere: no view waits for a bundle any longer. */
  static forgetWaitingViews(): void {}
}
