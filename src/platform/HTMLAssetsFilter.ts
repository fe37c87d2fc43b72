import type { AssetPreloader, PreloaderState } from "./AssetPreloader.ts";
import { Debug, LogTag } from "./Debug.ts";

/** What the bundles need of the views. The game manager fills it in. */
export interface BundleViews {
  /**
   * Asked at every missing file. When a view was made since the last claim, it now waits for the bundle: returns
   * it and takes its claim away. Otherwise null. The old picture should stay on the screen meanwhile.
   */
  claimCreatedView(): WaitingView | null;
  /** The bundle is there: tears down the incomplete view and makes it again. */
  recreateView(waiting: WaitingView): void;
  /** The bundle didn't come after several tries: tells the player and leads him back to where he can go on. */
  bundleFailed(waiting: WaitingView): void;
}

export interface WaitingView {
  readonly id: number;
  /** The incomplete view, when there is one already. */
  readonly view: object | null;
}

const numbered = (folder: string, first: number, last: number, digits: number) =>
  Array.from({ length: last - first + 1 }, (_, row) => folder + String(first + row).padStart(digits, "0"));

const ROAD_FOLDERS = numbered("Images/roadAssets/level", 2, 14, 1);

/** Folders whose files come when they are needed. When one is in use, the next one is fetched ahead. */
export const BUNDLE_FOLDERS: readonly string[] = [
  "maps/GUI/chestScreen",
  "maps/GUI/controlScreen",
  "maps/GUI/openCrate",
  "audio/explosion",
  "audio/surrounding",
  "audio/gui",
  "audio/music",
  "audio/player",
  "audio/sounds",
  "Images/decoImages",
  ...ROAD_FOLDERS,
  ...numbered("maps/tarmacDash/area01/level", 1, 45, 2),
  "maps/survival",
];

/** Fetches folders of files when they are first needed, and one folder ahead of what is in use. */
export class HTMLAssetsFilter {
  static views: BundleViews | null = null;
  /** While there is none, every file counts as present. */
  static preloader: Pick<AssetPreloader, "preload"> | null = null;

  private static readonly loadedBundles = new Set<string>();
  private static readonly loadingBundles = new Set<string>();
  private static readonly bundleQueue: string[] = [];
  private static readonly viewForBundle = new Map<string, WaitingView>();

  /** Every loader asks before it opens a file. True: the file isn't here yet and is being fetched; don't load. */
  static skipLoad(path: string): boolean {
    const row = HTMLAssetsFilter.folderIndex(path);
    const folder = BUNDLE_FOLDERS[row];
    if (folder === undefined) return false;
    const isMissing = !HTMLAssetsFilter.isBundleLoaded(path);
    if (isMissing) HTMLAssetsFilter.requestBundle(folder, HTMLAssetsFilter.views?.claimCreatedView() ?? null);
    const next = BUNDLE_FOLDERS[row + 1];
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

  static preloadBackgroundBundles(): void {
    for (const folder of ROAD_FOLDERS) HTMLAssetsFilter.queueOrStart(folder);
  }

  /** Fetches at once when nothing else is being fetched, otherwise when its turn comes. */
  static queueOrStart(folder: string): void {
    if (HTMLAssetsFilter.loadingBundles.size === 0) HTMLAssetsFilter.startBundle(folder);
    else if (!HTMLAssetsFilter.bundleQueue.includes(folder)) HTMLAssetsFilter.bundleQueue.push(folder);
  }

  /** The player went elsewhere: no view waits for a bundle any longer. */
  static forgetWaitingViews(): void {
    HTMLAssetsFilter.viewForBundle.clear();
  }

  /** Fetches at once, whatever else is on its way. */
  private static requestBundle(folder: string, waiting: WaitingView | null): void {
    const name = bundleName(folder);
    if (waiting && !HTMLAssetsFilter.viewForBundle.has(name)) {
      HTMLAssetsFilter.viewForBundle.set(name, waiting);
    }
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
    if (state.loadedBytes < state.totalBytes) return;
    Debug.log(`Bundle preloadBundle complete:${name}`, LogTag.INFO);
    HTMLAssetsFilter.loadedBundles.add(name);
    HTMLAssetsFilter.release(name, (views, waiting) => views.recreateView(waiting));
  }

  private static onFailure(name: string, file: string): void {
    Debug.printException(`HTMLAssetsFilter->${name}`, `This file didn't come: ${file}`);
    HTMLAssetsFilter.release(name, (views, waiting) => views.bundleFailed(waiting));
  }

  /** The fetch has ended: tells the view that waits for it, if one does, and goes on with the queue. */
  private static release(name: string, tell: (views: BundleViews, waiting: WaitingView) => void): void {
    const waiting = HTMLAssetsFilter.viewForBundle.get(name);
    HTMLAssetsFilter.loadingBundles.delete(name);
    HTMLAssetsFilter.viewForBundle.delete(name);
    try {
      if (waiting && HTMLAssetsFilter.views) tell(HTMLAssetsFilter.views, waiting);
    } catch (failure) {
      Debug.printException(`HTMLAssetsFilter->${name}`, failure);
    }
    HTMLAssetsFilter.startNext();
  }
}

function bundleName(folder: string): string {
  return folder.replaceAll("/", "_");
}
