import { Debug } from "../../platform/Debug.ts";
import { Downloads } from "../../platform/files/Downloads.ts";
import { FileFetcher } from "../../platform/files/FileFetcher.ts";
import type { GameView } from "./GameView.ts";

/** Makes a view; one maker can serve several ids. */
export type ViewMaker = (id: number) => GameView;
/** Loads the class of a view. */
export type ViewLoader = () => Promise<new (id: number) => GameView>;

interface LazyMaker {
  readonly load: ViewLoader;
  state: "waiting" | "loading" | "failed";
}

/**
 * Knows how to make the view for each id. The code of views that few players open loads only when they are requested.
 */
export class ViewMakers {
  private readonly makers = new Map<number, ViewMaker>();
  private readonly lazyMakers = new Map<number, LazyMaker>();
  private readonly routes = new Map<number, () => number>();

  add(id: number, make: ViewMaker) {
    this.makers.set(id, make);
  }

  addLazy(id: number, load: ViewLoader) {
    this.lazyMakers.set(id, { load, state: "waiting" });
  }

  route(id: number, choose: () => number) {
    this.routes.set(id, choose);
  }

  /** Returns the id under which the maker is registered. */
  follow(id: number): number {
    const next = this.routes.get(id)?.() ?? id;
    return next === id ? id : this.follow(next);
  }

  get(id: number): ViewMaker | null {
    return this.makers.get(id) ?? null;
  }

  /** True if there is such a view, even if its code hasn't loaded yet. */
  isKnown(id: number): boolean {
    return this.makers.has(id) || this.lazyMakers.has(id);
  }

  /** True while the code of a view is loading. Starts to load it if needed. */
  isLoading(id: number): boolean {
    const lazy = this.lazyMakers.get(id);
    if (!lazy || this.makers.has(id)) return false;
    if (lazy.state === "failed") {
      // The failed request ends here. The next one tries again.
      lazy.state = "waiting";
      return false;
    }
    if (lazy.state === "waiting") void this.load(id, lazy);
    return true;
  }

  private async load(id: number, lazy: LazyMaker) {
    lazy.state = "loading";
    try {
      const View = await Downloads.track(FileFetcher.fetchCode(lazy.load));
      this.makers.set(id, (asked) => new View(asked));
    } catch (failure) {
      Debug.printException(`ViewMakers->load ${id}`, failure);
      lazy.state = "failed";
    }
  }
}
