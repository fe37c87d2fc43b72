import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";

/** Loads things at the first request, shares them, and releases all of them together. */
export class SharedPool<T> {
  private readonly things = new Map<string, T | null>();

  constructor(private readonly free: (thing: T) => void) {}

  /**
   * Returns null if the thing can't be loaded, which is logged once, or if its file is still loading. Ask again in that
   * case.
   */
  get(path: string, load: (path: string) => T | null): T | null {
    const known = this.things.get(path);
    if (known !== undefined) return known;
    if (HTMLAssetsFilter.skipLoad(path)) return null;
    const thing = load(path);
    this.things.set(path, thing);
    return thing;
  }

  clear(): void {
    for (const thing of this.things.values()) if (thing !== null) this.free(thing);
    this.things.clear();
  }
}
