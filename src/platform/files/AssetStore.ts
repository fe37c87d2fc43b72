import type { PackedPicture } from "./PackedPicture.ts";

export type AssetContent = string | Uint8Array | PackedPicture | ImageBitmap;

/**
 * The packaged files, under the paths by which the game names them. Reading is synchronous: the preloader has put
 * everything here before the game asks. A file can be known (it exists on the server) without being here yet.
 */
export class AssetStore {
  private static readonly files = new Map<string, AssetContent | null>();
  private static readonly folders = new Set<string>();

  static put(path: string, content: AssetContent): void {
    AssetStore.files.set(cleanPath(path), content);
  }

  /** Notes that the server has this file. */
  static know(path: string): void {
    const clean = cleanPath(path);
    if (!AssetStore.files.has(clean)) AssetStore.files.set(clean, null);
  }

  static knowFolder(path: string): void {
    AssetStore.folders.add(cleanPath(path));
  }

  /** Whether files of this folder, but not of those below it, come with a list of their own. */
  static isLooseFolder(this: void, path: string): boolean {
    return AssetStore.folders.has(path);
  }

  /** Whether the server has the file or folder, fetched or not. Only known once the list of its bundle is here. */
  static exists(path: string): boolean {
    const clean = cleanPath(path);
    return AssetStore.files.has(clean) || AssetStore.folders.has(clean);
  }

  /** Whether the file was fetched and can be read now. */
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

  /** The files in a folder and below it, in alphabetical order. */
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
