import type { Entity } from "../entity/Entity.ts";

const FIRST_ROOM = 256;

/** The objects to draw in this frame. The list is filled again in every step, and keeps its memory. */
export class DrawList {
  size = 0;
  private readonly entities: Entity[] = [];
  /**
   * The draw order of each object. Comparing copies is cheaper, because reading a fraction from objects of many classes
   * allocates memory.
   */
  private depths = new Float64Array(FIRST_ROOM);

  get(index: number): Entity {
    return this.entities[index]!;
  }

  add(entity: Entity): void {
    if (this.size === this.depths.length) this.makeRoom();
    this.depths[this.size] = entity.measures.drawOrder;
    this.entities[this.size++] = entity;
  }

  private makeRoom(): void {
    const { depths } = this;
    this.depths = new Float64Array(2 * depths.length);
    this.depths.set(depths);
  }

  clear(): void {
    this.size = 0;
  }

  /** Sorts the objects from back to front. */
  sortByDrawOrder(): void {
    if (this.size > 1) this.sortRange(0, this.size - 1);
  }

  /**
   * Sorts in place, because `Array.sort` would allocate a copy of the list in every step. Objects at the same depth are
   * sorted by age, or they would change places from frame to frame.
   */
  private sortRange(low: number, high: number): void {
    const { depths, entities } = this;
    const middle = (low + high) >> 1;
    const depth = depths[middle]!;
    const { uniqueId } = entities[middle]!;
    let left = low;
    let right = high;
    while (left <= right) {
      while (depths[left]! < depth || (depths[left] === depth && entities[left]!.uniqueId < uniqueId)) left++;
      while (depths[right]! > depth || (depths[right] === depth && entities[right]!.uniqueId > uniqueId))
        right--;
      if (left <= right) this.swap(left++, right--);
    }
    if (low < right) this.sortRange(low, right);
    if (left < high) this.sortRange(left, high);
  }

  private swap(a: number, b: number): void {
    const { depths, entities } = this;
    const entity = entities[a]!;
    const depth = depths[a]!;
    entities[a] = entities[b]!;
    depths[a] = depths[b]!;
    entities[b] = entity;
    depths[b] = depth;
  }
}
