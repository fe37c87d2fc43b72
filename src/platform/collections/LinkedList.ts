import { ArrayList } from "./ArrayList.ts";

/**
 * A list that may change during a loop over it. `for ... of` visits each element once, whatever is removed during the
 * loop. While the list is locked, added elements wait and join it at the unlock, so a loop never sees the list grow.
 */
export class LinkedList<T> extends ArrayList<T> {
  private deferAdds = false;
  private readonly pending: T[] = [];
  private readonly walks: Walk<T>[] = [];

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

  override addAt(index: number, element: T): void {
    super.addAt(index, element);
    for (const walk of this.walks) if (index < walk.index) walk.index++;
  }

  override remove(element: T): void {
    const index = this.indexOf(element);
    if (index !== -1) this.removeAt(index);
  }

  /** Removes the element at the index and returns it. */
  override removeAt(index: number): T {
    const element = this.get(index);
    super.removeAt(index);
    for (const walk of this.walks) if (index < walk.index) walk.index--;
    return element;
  }

  override clear(): void {
    super.clear();
    this.pending.length = 0;
    for (const walk of this.walks) walk.index = 0;
  }

  override [Symbol.iterator](): IterableIterator<T> {
    const walk = new Walk(this, this.walks);
    this.walks.push(walk);
    return walk;
  }
}

/**
 * One loop over a list. It is also its own answer to `next`, because hundreds of objects are visited in every step and
 * new answers would be garbage.
 */
class Walk<T> implements IterableIterator<T> {
  /** The index of the next element. */
  index = 0;
  done = false;
  value: T | undefined;

  constructor(
    private readonly list: ArrayList<T>,
    private readonly walks: Walk<T>[],
  ) {}

  next(): IteratorResult<T> {
    if (this.index >= this.list.size) return this.return();
    this.value = this.list.get(this.index++);
    return this as IteratorResult<T>;
  }

  /** Ends the loop. A loop that is left early calls this, too. */
  return(): IteratorResult<T> {
    const place = this.walks.indexOf(this);
    if (place !== -1) this.walks.splice(place, 1);
    this.done = true;
    this.value = undefined;
    return this as IteratorResult<T>;
  }

  [Symbol.iterator](): this {
    return this;
  }
}
