import { ArrayList } from "../platform/collections/ArrayList.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";
import { Part } from "./entity/Part.ts";

/** Gives out entries in random order. Each comes once before any comes again, and never the same one twice in a row. */
export class NumberPool<T> extends Part {
  private readonly remaining = new ArrayList<T>();
  private previous: T | null = null;

  constructor(
    private readonly source: readonly T[],
    private readonly autoRefill = true,
  ) {
    super();
    this.refill();
  }

  refill(): void {
    for (const entry of this.source) this.remaining.add(entry);
  }

  /** Returns the next entry, or null if the pool is empty and doesn't refill itself. */
  getNext(): T | null {
    const { remaining } = this;
    if (remaining.size === 0) return null;
    let index = PlatformService.getRandomInt(0, remaining.size);
    if (remaining.get(index) === this.previous && remaining.size > 1) index = index === 0 ? 1 : index - 1;
    const entry = remaining.get(index);
    remaining.removeAt(index);
    if (remaining.size === 0 && this.autoRefill) this.refill();
    this.previous = entry;
    return entry;
  }

  override toString(): string {
    return this.remaining.toString();
  }
}
