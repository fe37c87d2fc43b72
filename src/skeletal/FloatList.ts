/** A list of numbers that keeps its memory when it is emptied, so that filling it again allocates nothing. */
export class FloatList {
  items = new Float32Array(32);
  size = 0;

  /** Makes room for `count` numbers in all and returns the array that holds them. */
  reserve(count: number): Float32Array {
    if (this.items.length < count) {
      const grown = new Float32Array(Math.max(count, this.items.length * 2));
      grown.set(this.items);
      this.items = grown;
    }
    return this.items;
  }

  add(value: number): void {
    this.reserve(this.size + 1)[this.size++] = value;
  }

  /** Adds the point whose x is at the given index of an array, and whose y follows it. */
  addPoint(from: Float32Array, at: number): void {
    const items = this.reserve(this.size + 2);
    items[this.size++] = from[at]!;
    items[this.size++] = from[at + 1]!;
  }

  clear(): void {
    this.size = 0;
  }
}
