export interface PreloaderState {
  loadedBytes: number;
  totalBytes: number;
}

export interface PreloaderCallback {
  /** Called at every progress; the list is complete when the loaded bytes equal the total. */
  update(state: PreloaderState): void;
  /** Called once, at the end, when the list or a file of it didn't come after several tries. */
  error(file: string): void;
}

/** Fetches asset lists and the files that they name into the asset store. */
export class AssetPreloader {
  constructor(readonly baseURL: string) {}

  /** Files that are already in the store are not fetched again, so a failed list can simply be asked for again. */
  preload(_listName: string, _callback: PreloaderCallback): void {}
}
