import type { PackedPicture } from "./PackedPicture.ts";

export type AssetContent = string | Uint8Array | PackedPicture | ImageBitmap;

/**
 * The loaded files, under the paths that the game uses. Reading is synchronous, because the preloader stores every file
 * before the game needs it. The store may also know a file that exists on the server but hasn't loaded yet.
 */
export class AssetStore {
  private static readonly files = new Map<string, AssetContent | null>();
  private static readonly folders = new Set<string>();

  static put(path: string, content: AssetContent): void {
    AssetStore.files.set(cleanPath(path), content);
  }

  /** Remembers that the server has this file. */
  static know(path: string): void {
    const clean = cleanPath(path);
    if (!AssetStore.files.has(clean)) AssetStore.files.set(clean, null);
  }

  static knowFolder(path: string): void {
    AssetStore.folders.add(cleanPath(path));
  }

  /** True if the files in this folder have a list of their own. Files in folders below it don't count. */
  static isLooseFolder(this: void, path: string): boolean {
    return AssetStore.folders.has(path);
  }

  /**
   * True if the server has the file or folder, loaded or not. This is known only once the list of its bundle has
   * loaded.
   */
  static exists(path: string): boolean {
    const clean = cleanPath(path);
    return AssetStore.files.has(clean) || AssetStore.folders.has(clean);
  }

  /** True if the file has loaded and can be read now. */
  static isPresent(path: string): boolean {
    return AssetStore.files.get(cleanPath(path)) != null;
  }

  static getText(path: string): string | null {
    const content = AssetStore.files.get(cleanPath(path));
    if (content instanceof Uint8Array) return new TextDecoder().decode(content);
    return typeof content === "string" ? content : null;
  }

  static getBytes(path: string): Uint8Array | null {
    const content = AssetStore.files.get(cleanPath(path));
    if (typeof content === "string") return new TextEncoder().encode(content);
    return content instanceof Uint8Array ? content : null;
  }

  static getImage(path: string): PackedPicture | ImageBitmap | null {
    const content = AssetStore.files.get(cleanPath(path));
    return content && typeof content === "object" && !(content instanceof Uint8Array) ? content : null;
  }

  /** Returns the files in a folder and below it, in alphabetical order. */
  static list(folder: string): string[] {
    const start = folder === "" ? "" : `${cleanPath(folder)}/`;
    return [...AssetStore.files.keys()].filter((path) => path.startsWith(start)).sort();
  }

  static clear(): void {
    AssetStore.files.clear();
    AssetStore.folders.clear();
  }
}

export function cleanPath(path: string): string {
  return path
    .replaceAll("\\", "/")
    .replaceAll("//", "/")
    .replace(/^\/|\/$/g, "");
}
