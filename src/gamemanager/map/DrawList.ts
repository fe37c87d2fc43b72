import type { Entity } from "../entity/Entity.ts";

/** The objects that one picture shows. The list is filled anew in every step, and keeps its room. */
export class DrawList {
  size = 0;
  private readonly entities: Entity[] = [];

  get(index: number): Entity {
    return this.entities[index]!;
  }

  add(entity: Entity): void {
    this.entities[this.size++] = entity;
  }

  clear(): void {
    this.size = 0;
  }

  /** From back to front. */
  sort(): void {
    if (this.size > 1) sortRange(this.entities, 0, this.size - 1);
  }
}

/** In place: `Array.sort` would leave a copy of the list behind in every step. */
function sortRange(entities: Entity[], low: number, high: number): void {
  const pivot = entities[(low + high) >> 1]!;
  let left = low;
  let right = high;
  while (left <= right) {
    while (isBehind(entities[left]!, pivot)) left++;
    while (isBehind(pivot, entities[right]!)) right--;
    if (left > right) break;
    const moved = entities[left]!;
    entities[left++] = entities[right]!;
    entities[right--] = moved;
  }
  if (low < right) sortRange(entities, low, right);
  if (left < high) sortRange(entities, left, high);
}

/** Neighbours of one depth mustn't change places from picture to picture. */
function isBehind(a: Entity, b: Entity): boolean {
  return a.drawOrder < b.drawOrder || (a.drawOrder === b.drawOrder && a.uniqueId < b.uniqueId);
}
