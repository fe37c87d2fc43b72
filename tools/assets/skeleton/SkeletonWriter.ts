import { ByteWriter } from "./ByteWriter.ts";

/**
 * Writes lists with their lengths. Names that occur often are written as numbers, and their table comes before
 * everything else.
 */
export class SkeletonWriter extends ByteWriter {
  private readonly names = new Map<string, number>();

  list<Item>(items: readonly Item[], write: (item: Item, index: number) => void): void {
    this.varint(items.length);
    items.forEach(write);
  }

  /** Writes items with the same number as a group, after that number. */
  groups<Item>(
    items: readonly Item[],
    numberOf: (item: Item) => number,
    write: (group: readonly Item[]) => void,
  ): void {
    const numbers = [...new Set(items.map(numberOf))];
    this.list(numbers, (number) => {
      this.varint(number);
      write(items.filter((item) => numberOf(item) === number));
    });
  }

  name(name: string | null): void {
    if (name !== null && !this.names.has(name)) this.names.set(name, this.names.size + 1);
    this.varint(name === null ? 0 : (this.names.get(name) ?? 0));
  }

  writeNames(out: ByteWriter): void {
    out.varint(this.names.size);
    for (const name of this.names.keys()) out.string(name);
  }
}
