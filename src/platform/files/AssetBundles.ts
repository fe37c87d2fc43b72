/** Files that load together: the name of each bundle, and the folders or single files that belong to it. */
export type Bundles = Readonly<Record<string, readonly string[]>>;

/** This bundle loads before the game's first step, while the player sees a progress bar. */
export const START_BUNDLE = "assets";
/** The splash stays on the screen until this bundle has loaded. */
export const MENU_BUNDLE = "menus";

/**
 * Says which files load together. Each game registers its own bundles, and the asset build writes their lists. Files
 * without a registered bundle load together with their folder when the game first needs one of them.
 */
export class AssetBundles {
  private static readonly byPath = new Map<string, string>();
  private static readonly followers = new Map<string, string>();

  /**
   * Adds paths to bundles. Several callers may add to the same bundle. A bundle's name also counts as a path, so that a
   * view can ask for the whole bundle.
   */
  static register(bundles: Bundles): void {
    for (const [name, paths] of Object.entries(bundles)) {
      for (const path of [name, ...paths]) {
        const owner = AssetBundles.byPath.get(path) ?? name;
        if (owner !== name) throw new Error(`"${path}" is in the bundles "${owner}" and "${name}".`);
        AssetBundles.byPath.set(path, name);
      }
    }
  }

  /** Registers folders as bundles of their own. When one of them is used, the next one loads ahead. */
  static registerInOrder(folders: readonly string[]): void {
    for (const [row, folder] of folders.entries()) {
      AssetBundles.register({ [folder]: [] });
      const next = folders[row + 1];
      if (next !== undefined) AssetBundles.followers.set(folder, next);
    }
  }

  /** Returns the bundle of a file. If several folders above the file are registered, the nearest one decides. */
  static find(path: string): string | null {
    return AssetBundles.byPath.get(AssetBundles.findFolder(path)) ?? null;
  }

  /** Returns the place of that folder among all registered paths, or -1 if there is none. */
  static findIndex(path: string): number {
    return [...AssetBundles.byPath.keys()].indexOf(AssetBundles.findFolder(path));
  }

  private static findFolder(path: string): string {
    let folder = path;
    while (folder !== "" && !AssetBundles.byPath.has(folder)) folder = parentOf(folder);
    return folder;
  }

  static findNext(name: string): string | null {
    return AssetBundles.followers.get(name) ?? null;
  }

  static get names(): string[] {
    return [...new Set(AssetBundles.byPath.values())];
  }
}

/** Returns the name of the file that lists a bundle's files. */
export const listOf = (name: string) => `${name.replaceAll("/", "_")}.txt`;

export const parentOf = (path: string) => path.slice(0, Math.max(0, path.lastIndexOf("/")));
