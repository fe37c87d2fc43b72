import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";

/** Things that are loaded for the first who asks, shared with all others, and freed together. */
export class SharedPool<T> {
  private readonly things = new Map<string, T | null>();

  constructor(private readonly free: (thing: T) => void) {}

  /** Null for what can't be loaded, which is told once, and for what is still on its way: ask again for that. */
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
