import { Clock } from "../loop/Clock.ts";
import { type AssetContent, AssetStore } from "./AssetStore.ts";
import { Downloads } from "./Downloads.ts";
import { PictureFile } from "./PictureFile.ts";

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
const LIST_FIELDS = 6;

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
    // It goes ahead of other lists' files: until it is here, no meter knows how long the way is.
    const list = await this.fetchAsset(`${listName}?etag=${Clock.now()}`, "high", readListedFiles);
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
      // The full count is only told when the last file is in the store.
      if (state.loadedBytes < totalBytes) callback.update(state);
    };
    const fetchNext = async (): Promise<void> => {
      for (let file = missing.shift(); file; file = missing.shift()) {
        if (!(await this.fetchFile(file, count))) failed.push(file.path);
      }
    };
    // The total is told at once: the first byte may have to wait for many others.
    count(0);
    await Promise.all(Array.from({ length: FETCHES_AT_ONCE }, fetchNext));

    if (failed[0] === undefined) callback.update(state);
    else callback.error(failed[0]);
  }

  /** Counts the bytes as they come: on a slow line all files of a list are complete at about the same time. */
  private async fetchFile(file: ListedFile, count: (bytes: number) => void): Promise<boolean> {
    let counted = 0;
    const countUpTo = (bytes: number) => {
      const more = Math.max(0, Math.min(bytes, file.bytes) - counted);
      counted += more;
      if (more > 0) count(more);
    };
    const read = readers[file.kind] ?? readText;
    const content = await this.fetchAsset(file.serverName, "low", (response) =>
      read(watch(response, countUpTo)),
    );
    if (content === null) return false;
    AssetStore.put(file.path, content);
    countUpTo(file.bytes);
    return true;
  }

  private async fetchAsset<T>(
    serverName: string,
    priority: RequestPriority,
    read: (response: Response) => Promise<T>,
  ): Promise<T | null> {
    for (const pause of [0, ...AssetPreloader.retryPauses]) {
      if (pause > 0) await new Promise((resume) => setTimeout(resume, pause));
      try {
        const response = await fetch(this.baseURL + serverName, { priority });
        if (response.ok) return await read(response);
      } catch {
        // Offline, cut off or broken: the next try may do better, and the caller hears of the last one.
      }
    }
    return null;
  }
}

/** The same answer, which tells how many of its bytes are here while it is read. */
function watch(response: Response, tell: (bytes: number) => void): Response {
  let bytes = 0;
  const counter = new TransformStream<Uint8Array, Uint8Array>({
    transform(chunk, stream) {
      bytes += chunk.length;
      tell(bytes);
      stream.enqueue(chunk);
    },
  });
  return new Response(response.body?.pipeThrough(counter));
}

const readText = (response: Response): Promise<AssetContent> => response.text();
const readBytes = async (response: Response) => new Uint8Array(await response.arrayBuffer());
const readImage = async (response: Response) => new PictureFile(await response.arrayBuffer());

/** By the kind that the list gives; everything else is text. */
const readers: Readonly<Record<string, (response: Response) => Promise<AssetContent>>> = {
  i: readImage,
  b: readBytes,
  a: readBytes,
};

/** Notes everything that the list names and returns the files to fetch now. */
async function readListedFiles(response: Response): Promise<ListedFile[]> {
  const entries = (await response.text()).split("\n").map((line) => line.split(":"));
  // Some servers answer with a page of theirs when a file is missing.
  if (entries.some((entry) => entry.length !== LIST_FIELDS)) throw new Error("This is no asset list.");
  const files: ListedFile[] = [];
  for (const [kind = "", path = "", serverName = "", bytes, , whenToFetch] of entries) {
    if (kind === "d") AssetStore.knowFolder(path);
    else AssetStore.know(path);
    if (kind !== "d" && whenToFetch === "1") files.push({ kind, path, serverName, bytes: Number(bytes) });
  }
  return files;
}

function sumBytes(files: readonly ListedFile[]): number {
  return files.reduce((sum, file) => sum + file.bytes, 0);
}
