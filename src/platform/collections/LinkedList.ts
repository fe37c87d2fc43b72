import { ArrayList } from "./ArrayList.ts";

/**
 * A list that can be locked while it is walked: what is added meanwhile joins it at the unlock, so that a walk
 * never sees the list grow. Removing is not put off.
 */
export class LinkedList<T> extends ArrayList<T> {
  private deferAdds = false;
  private readonly pending: T[] = [];

  lock(): void {
    this.deferAdds = true;
    this.pending.length = 0;
  }

  unlock(): void {
    this.deferAdds = false;
    for (const element of this.pending) super.add(element);
    this.pending.length = 0;
  }

  override add(element: T): void {
    if (this.deferAdds) this.pending.push(element);
    else super.add(element);
  }

  /** Returns the removed element. */
  override removeAt(index: number): T {
    const element = this.get(index);
    super.removeAt(index);
    return element;
  }

  override clear(): void {
    super.clear();
    this.pending.length = 0;
  }
}
