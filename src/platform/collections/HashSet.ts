export class HashSet<T> {
  private readonly elements = new Set<T>();

  get size(): number {
    return this.elements.size;
  }

  /** Whether the element is new to the set. */
  add(element: T): boolean {
    if (this.elements.has(element)) return false;
    this.elements.add(element);
    return true;
  }

  /** Whether the element was there. */
  remove(element: T): boolean {
    return this.elements.delete(element);
  }

  contains(element: T): boolean {
    return this.elements.has(element);
  }

  clear(): void {
    this.elements.clear();
  }

  [Symbol.iterator](): IterableIterator<T> {
    return this.elements.values();
  }
}
