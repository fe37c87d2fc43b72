import { unzlibSync } from "fflate";
import { Clock } from "../loop/Clock.ts";
import { type AssetContent, AssetStore } from "./AssetStore.ts";
import { Downloads } from "./Downloads.ts";
import { FileFetcher } from "./FileFetcher.ts";
import { isWholePicture, PictureFile } from "./PictureFile.ts";

export interface PreloaderState {
  loadedBytes: number;
  totalBytes: number;
}

export interface PreloaderCallback {
  /** Called at every progress. The list is complete once the loaded bytes equal the total. */
  update(state: PreloaderState): void;
  /** Called once, at the end, if the list or one of its files didn't load after several tries. */
  error(file: string): void;
}

interface ListedFile {
  readonly kind: string;
  readonly path: string;
  readonly serverName: string;
  readonly bytes: number;
  readonly type: string;
}

/** Browsers only queue any further requests, so more of them would just take memory. */
const FETCHES_AT_ONCE = 16;
const LIST_FIELDS = 6;

/** Fetches lists of files, and the files on them, into the asset store. */
export class AssetPreloader {
  /** The fetched contents, by their names on the server. */
  private readonly contents = new Map<string, Promise<AssetContent>>();

  constructor(readonly baseURL: string) {}

  /**
   * Loads all files of a list. It skips files that are already in the store, so a failed list can simply be loaded
   * again.
   */
  preload(listName: string, callback: PreloaderCallback): Promise<void> {
    return Downloads.track(this.fetchList(listName, callback));
  }

  private async fetchList(listName: string, callback: PreloaderCallback): Promise<void> {
    // The list keeps its name when it changes, so its address must differ, or the browser might take it from its cache.
    // Its priority is high, because no progress bar knows the total before the list is here.
    const address = `${this.baseURL}${listName}?etag=${Clock.now()}`;
    const list = await FileFetcher.fetch(address, readListedFiles, { priority: "high" }).catch(() => null);
    if (!list) {
      callback.error(listName);
      return;
    }
    const missing = list.filter((file) => !AssetStore.isPresent(file.path));
    const totalBytes = sumBytes(list);
    const state = { loadedBytes: totalBytes - sumBytes(missing), totalBytes };
    const failed: string[] = [];

    const count = (bytes: number) => {
      state.loadedBytes += bytes;
      // Report the full count only when the last file is in the store.
      if (state.loadedBytes < totalBytes) callback.update(state);
    };
    const fetchNext = async (): Promise<void> => {
      for (let file = missing.shift(); file; file = missing.shift()) {
        if (!(await this.fetchFile(file, count))) failed.push(file.path);
      }
    };
    // Report the total at once, because the first byte may have to wait for many other files.
    count(0);
    await Promise.all(Array.from({ length: FETCHES_AT_ONCE }, fetchNext));

    if (failed[0] === undefined) callback.update(state);
    else callback.error(failed[0]);
  }

  /**
   * Fetches a file and counts its bytes as they arrive, because on a slow line all files of a list finish at about the
   * same time.
   */
  private async fetchFile(file: ListedFile, count: (bytes: number) => void): Promise<boolean> {
    let counted = 0;
    const tell = (bytes: number) => {
      const more = Math.max(0, Math.min(bytes, file.bytes) - counted);
      counted += more;
      if (more > 0) count(more);
    };
    try {
      AssetStore.put(file.path, await this.fetchContent(file, tell));
    } catch {
      return false;
    }
    tell(file.bytes);
    return true;
  }

  /**
   * Fetches a content only once, even if several files share it, so that a picture with many names is on the graphics
   * card once.
   */
  private fetchContent(file: ListedFile, tell: (bytes: number) => void): Promise<AssetContent> {
    const { contents } = this;
    const { serverName } = file;
    const known = contents.get(serverName);
    if (known) return known;
    const read = (content: ArrayBuffer) => readFile(file, content);
    const content = FileFetcher.fetch(this.baseURL + serverName, read, { priority: "low", tell });
    contents.set(serverName, content);
    content.catch(() => contents.delete(serverName));
    return content;
  }
}

const readText = (content: ArrayBuffer) => new TextDecoder().decode(content);

/**
 * Checks and reads a file. The length has to be checked, because a server may report success after it has broken off.
 * Pictures may have another length, as some servers compress them again.
 */
function readFile({ kind, bytes, type }: ListedFile, content: ArrayBuffer): AssetContent {
  const isPicture = kind === "i";
  if (content.byteLength !== bytes && !(isPicture && isWholePicture(content)))
    throw new Error(`${content.byteLength} bytes came in place of ${bytes}.`);
  if (isPicture) return new PictureFile(content, type);
  return kind === "b" ? unzlibSync(new Uint8Array(content)) : readText(content);
}

/** Registers all files of the list and returns those to fetch now. */
function readListedFiles(content: ArrayBuffer): ListedFile[] {
  // The development server may send blank lines while it still makes the files.
  const entries = readText(content)
    .trim()
    .split("\n")
    .map((line) => line.split(":"));
  // If a file is missing, some servers answer with a web page instead of an error.
  if (entries.some((entry) => entry.length !== LIST_FIELDS)) throw new Error("This is no asset list.");
  const files: ListedFile[] = [];
  for (const [kind = "", path = "", serverName = "", bytes, type = "", whenToFetch] of entries) {
    if (kind === "d") AssetStore.knowFolder(path);
    else AssetStore.know(path);
    if (kind !== "d" && whenToFetch === "1")
      files.push({ kind, path, serverName, bytes: Number(bytes), type });
  }
  return files;
}

function sumBytes(files: readonly ListedFile[]): number {
  return files.reduce((sum, file) => sum + file.bytes, 0);
}
