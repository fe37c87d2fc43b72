/** A list that can grow. An index outside the list is the caller's mistake and throws. */
export class ArrayList<T> {
  private readonly items: T[];

  constructor(source?: ArrayList<T>) {
    this.items = source ? source.items.slice() : [];
  }

  static of<T>(...elements: T[]): ArrayList<T> {
    const list = new ArrayList<T>();
    for (const element of elements) list.items.push(element);
    return list;
  }

  get size(): number {
    return this.items.length;
  }

  add(element: T): void {
    this.items.push(element);
  }

  addAll(other: ArrayList<T>): void {
    // Read the length first, so that a list can be added to itself.
    const { length } = other.items;
    for (let index = 0; index < length; index++) this.items.push(other.get(index));
  }

  /** Inserts an element before the one at the index. The list's size as the index appends it. */
  addAt(index: number, element: T): void {
    if (index !== this.items.length) this.get(index);
    this.items.splice(index, 0, element);
  }

  get(index: number): T {
    const element = this.items[index];
    if (element === undefined) throw new RangeError(`No element ${index} in a list of ${this.items.length}`);
    return element;
  }

  set(index: number, element: T): void {
    this.get(index);
    this.items[index] = element;
  }

  contains(element: T): boolean {
    return this.items.includes(element);
  }

  indexOf(element: T): number {
    return this.items.indexOf(element);
  }

  /** Removes the first element that is equal, if there is one. */
  remove(element: T): void {
    const index = this.items.indexOf(element);
    if (index !== -1) this.items.splice(index, 1);
  }

  removeAt(index: number): void {
    this.get(index);
    this.items.splice(index, 1);
  }

  clear(): void {
    this.items.length = 0;
  }

  sort(compare: (a: T, b: T) => number): void {
    this.items.sort(compare);
  }

  toArray(): T[] {
    return this.items.slice();
  }

  toStringArray(): string[] {
    return this.items.map(String);
  }

  [Symbol.iterator](): IterableIterator<T> {
    return this.items[Symbol.iterator]();
  }

  toString(): string {
    return `[${this.items.map(String).join(", ")}]`;
  }
}
