import { ArrayList } from "./ArrayList.ts";

/**
 * A list that may change while it is walked. `for ... of` visits each element once, whatever is removed meanwhile.
 * While the list is locked, what is added joins it only at the unlock, so that a walk never sees it grow.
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

  /** Returns the removed element. */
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

/** A walk is also its own answer to `next`: hundreds of objects are walked in every step, without any garbage. */
class Walk<T> implements IterableIterator<T> {
  /** Of the element that comes next. */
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

  /** Also called by a loop that is left early. */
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
