import { SourceMap } from "node:module";

export interface CallFrame {
  functionName: string;
  url: string;
  lineNumber: number;
  columnNumber: number;
}

/** Finds out where a function was written, even for a release that has its source map beside it. */
export class SourcePlaces {
  private readonly maps = new Map<string, SourceMap | null>();

  async find({ url, lineNumber, columnNumber }: CallFrame): Promise<string> {
    if (!this.maps.has(url)) this.maps.set(url, await fetchMap(url));
    const entry = this.maps.get(url)?.findEntry(lineNumber, columnNumber);
    if (entry && "originalSource" in entry) return `${entry.originalSource}:${entry.originalLine + 1}`;
    return url.replace(/\?.*/, "");
  }
}

async function fetchMap(url: string): Promise<SourceMap | null> {
  if (!url.endsWith(".js")) return null;
  const response = await fetch(`${url}.map`);
  return response.ok ? new SourceMap(await response.json()) : null;
}
