import { Debug } from "../Debug.ts";
import { AssetStore } from "./AssetStore.ts";
import { HTMLAssetsFilter } from "./HTMLAssetsFilter.ts";

/** Reads a text file line by line. It returns no lines while the file's bundle is still loading. */
export class StringFileReader {
  private rest: string | null;

  constructor(path: string) {
    this.rest = null;
    if (HTMLAssetsFilter.skipLoad(path)) return;
    this.rest = AssetStore.getText(path);
    if (this.rest === null) Debug.noteMissing("file", path, "StringFileReader");
  }

  close(): void {
    this.rest = null;
  }

  /** Returns the next line with a line feed at its end, or null at the end of the file. */
  readLine(): string | null {
    if (!this.rest) return null;
    const end = /\r\n|\r|\n/.exec(this.rest);
    const line = end ? this.rest.slice(0, end.index) : this.rest;
    this.rest = end ? this.rest.slice(end.index + end[0].length) : null;
    return `${line}\n`;
  }
}
