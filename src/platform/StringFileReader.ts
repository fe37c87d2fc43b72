import { AssetStore } from "./AssetStore.ts";
import { FileReader } from "./FileReader.ts";
import { HTMLAssetsFilter } from "./HTMLAssetsFilter.ts";

/** Reads a packaged text file line by line. It has no lines while the file's bundle is on its way. */
export class StringFileReader extends FileReader {
  private rest: string | null;

  constructor(path: string) {
    super();
    this.rest = HTMLAssetsFilter.skipLoad(path) ? null : AssetStore.getText(path);
  }

  close(): void {
    this.rest = null;
  }

  readLine(): string | null {
    if (!this.rest) return null;
    const end = /\r\n|\r|\n/.exec(this.rest);
    const line = end ? this.rest.slice(0, end.index) : this.rest;
    this.rest = end ? this.rest.slice(end.index + end[0].length) : null;
    return `${line}\n`;
  }
}
