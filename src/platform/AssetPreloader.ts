import { type AssetContent, AssetStore } from "./AssetStore.ts";
import { Clock } from "./Clock.ts";
import { Downloads } from "./Downloads.ts";

export interface PreloaderState {
  loadedBytes: number;
  totalBytes: number;
}

export interface PreloaderCallback {
  /** Called at every progress. The list is complete when the loaded bytes equal the total. */
  update(state: PreloaderState): void;
  /** Called once, at the end, when the list or a file of it didn't come after several tries. */
  error(file: string): void;
}

interface ListedFile {
  readonly kind: string;
  readonly path: string;
  readonly serverName: string;
  readonly bytes: number;
}

/** Browsers queue what is more; asking for everything at once would only take memory. */
const FETCHES_AT_ONCE = 16;

/** Fetches asset lists and the files that they name into the asset store. */
export class AssetPreloader {
  /** Pauses before the second and each further try, in milliseconds. */
  static retryPauses: readonly number[] = [300, 1500];

  constructor(readonly baseURL: string) {}

  /** Files that are already in the store are not fetched again, so a failed list can simply be asked for again. */
  preload(listName: string, callback: PreloaderCallback): Promise<void> {
    return Downloads.track(this.fetchList(listName, callback));
  }

  private async fetchList(listName: string, callback: PreloaderCallback): Promise<void> {
    // The list keeps its name when it changes, so it must not come out of the browser's cache.
    const list = await this.fetchAsset(`${listName}?etag=${Clock.now()}`, "t");
    if (typeof list !== "string") {
      callback.error(listName);
      return;
    }
    const files = readList(list);
    const state = { loadedBytes: 0, totalBytes: files.reduce((sum, file) => sum + file.bytes, 0) };
    const missing = files.filter((file) => !AssetStore.isPresent(file.path));
    const failed: string[] = [];

    const count = (file: ListedFile) => {
      state.loadedBytes += file.bytes;
      // The full count is only told when the last file is there, which may be one without bytes.
      if (state.loadedBytes < state.totalBytes) callback.update(state);
    };
    for (const file of files) if (!missing.includes(file)) count(file);
    const fetchNext = async (): Promise<void> => {
      for (let file = missing.shift(); file; file = missing.shift()) {
        const content = await this.fetchAsset(file.serverName, file.kind);
        if (content === null) {
          failed.push(file.path);
        } else {
          AssetStore.put(file.path, content);
          count(file);
        }
      }
    };
    await Promise.all(Array.from({ length: FETCHES_AT_ONCE }, fetchNext));

    if (failed[0] === undefined) callback.update(state);
    else callback.error(failed[0]);
  }

  private async fetchAsset(serverName: string, kind: string): Promise<AssetContent | null> {
    for (const pause of [0, ...AssetPreloader.retryPauses]) {
      if (pause > 0) await new Promise((resume) => setTimeout(resume, pause));
      try {
        const response = await fetch(this.baseURL + serverName);
        if (response.ok) return await readContent(response, kind);
      } catch {
        // Offline, cut off or broken: the next try may do better, and the caller hears of the last one.
      }
    }
    return null;
  }
}

/** Notes everything that the list names and returns the files to fetch now. */
function readList(list: string): ListedFile[] {
  const files: ListedFile[] = [];
  for (const line of list.split("\n")) {
    const [kind, path, serverName, bytes, , whenToFetch] = line.split(":");
    if (!kind || !path || !serverName) continue;
    if (kind === "d") {
      AssetStore.knowFolder(path);
      continue;
    }
    AssetStore.know(path);
    if (whenToFetch === "1") files.push({ kind, path, serverName, bytes: Number(bytes) });
  }
  return files;
}

async function readContent(response: Response, kind: string): Promise<AssetContent> {
  if (kind === "i") return decodeImage(await response.blob());
  if (kind === "b" || kind === "a") return new Uint8Array(await response.arrayBuffer());
  return response.text();
}

/** Colours must reach the graphics card exactly as they are in the file. */
function decodeImage(file: Blob): Promise<ImageBitmap> {
  return createImageBitmap(file, { premultiplyAlpha: "none", colorSpaceConversion: "none" });
}
