/** Files that come together: the bundle's name, and the folders or single files that belong to it. */
export type Bundles = Readonly<Record<string, readonly string[]>>;

/** Comes before the game's first step: the player looks at a meter until it is here. */
export const START_BUNDLE = "assets";
/** The splash stays until this one is here. */
export const MENU_BUNDLE = "menus";

/**
 * Which file comes with which others. Each game registers its own bundles, and the asset build writes their lists. What
 * nobody registers comes when it is asked for, with its folder.
 */
export class AssetBundles {
  private static readonly byPath = new Map<string, string>();
  private static readonly followers = new Map<string, string>();

  /** Several may add to the same bundle. A name counts as a path as well, so that a view can ask for a whole bundle. */
  static register(bundles: Bundles): void {
    for (const [name, paths] of Object.entries(bundles)) {
      for (const path of [name, ...paths]) {
        const owner = AssetBundles.byPath.get(path) ?? name;
        if (owner !== name) throw new Error(`"${path}" is in the bundles "${owner}" and "${name}".`);
        AssetBundles.byPath.set(path, name);
      }
    }
  }

  /** Folders that are bundles of their own. Who uses one of them soon needs the next one. */
  static registerInOrder(folders: readonly string[]): void {
    for (const [row, folder] of folders.entries()) {
      AssetBundles.register({ [folder]: [] });
      const next = folders[row + 1];
      if (next !== undefined) AssetBundles.followers.set(folder, next);
    }
  }

  /** Of the folders above a file, the nearest that is registered decides. */
  static find(path: string): string | null {
    return AssetBundles.byPath.get(AssetBundles.findFolder(path)) ?? null;
  }

  /** The place of that folder among all that are registered; -1 when there is none. */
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

/** The file that lists a bundle. */
export const listOf = (name: string) => `${name.replaceAll("/", "_")}.txt`;

export const parentOf = (path: string) => path.slice(0, Math.max(0, path.lastIndexOf("/")));
