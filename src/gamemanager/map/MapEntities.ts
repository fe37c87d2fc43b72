import type { Entity } from "../entity/Entity.ts";
import { Utility } from "../Utility.ts";
import type { Grid } from "./Grid.ts";
import { RestingEntities } from "./RestingEntities.ts";

/**
 * The moving and thinking objects of a map, in the order in which they were added. Most objects of a large map are far
 * from the camera and rest, so each step only visits those that are awake.
 */
export class MapEntities implements Iterable<Entity> {
  /** The objects that are awake, in order. While the list is locked, objects that leave it are replaced by null. */
  readonly awake: (Entity | null)[] = [];
  private readonly numbers = new Map<Entity, number>();
  private readonly resting = new RestingEntities();
  /** Objects that were added or woken while the list was locked. */
  private readonly pending: Entity[] = [];
  private nextNumber = 0;
  private isLocked = false;

  get size(): number {
    return this.numbers.size;
  }

  [Symbol.iterator](): IterableIterator<Entity> {
    return this.numbers.keys();
  }

  has(entity: Entity): boolean {
    return this.numbers.has(entity);
  }

  add(entity: Entity): void {
    if (this.numbers.has(entity)) return;
    this.numbers.set(entity, this.nextNumber++);
    this.join(entity);
  }

  remove(entity: Entity): void {
    if (!this.numbers.delete(entity) || this.resting.remove(entity)) return;
    Utility.removeFrom(this.pending, entity);
    const place = this.awake.indexOf(entity);
    if (place !== -1) this.awake[place] = null;
    if (!this.isLocked) this.closeGaps();
  }

  clear(): void {
    this.awake.length = 0;
    this.pending.length = 0;
    this.numbers.clear();
    this.resting.clear();
  }

  /** From now on, new objects wait in `pending`, so that a loop over `awake` doesn't visit them. */
  lock(): void {
    this.isLocked = true;
  }

  unlock(): void {
    this.isLocked = false;
    this.closeGaps();
    for (let index = 0; index < this.pending.length; index++) this.join(this.pending[index]!);
    while (this.pending.length > 0) this.pending.pop();
  }

  /** Lets the object at this index of the locked list rest, if it can. Call this for objects that are far away. */
  rest(place: number, grid: Grid): void {
    const entity = this.awake[place];
    if (entity && this.resting.add(entity, grid)) this.awake[place] = null;
  }

  /** Makes the next step update an object and its children, wherever they are. */
  wake(entity: Entity): void {
    if (this.resting.remove(entity)) this.join(entity);
    const { children } = entity;
    for (let index = 0; index < children.size; index++) this.wake(children.get(index));
  }

  private join(entity: Entity): void {
    if (this.isLocked) {
      this.pending.push(entity);
      return;
    }
    // Search from the end, because nearly all objects belong there: few of them wake up in the same step.
    let place = this.awake.length;
    const number = this.getNumber(entity);
    for (; place > 0 && this.getNumber(this.awake[place - 1]) > number; place--) {
      this.awake[place] = this.awake[place - 1]!;
    }
    this.awake[place] = entity;
  }

  private getNumber(entity: Entity | null | undefined): number {
    return (entity && this.numbers.get(entity)) ?? -1;
  }

  private closeGaps(): void {
    let count = 0;
    for (let place = 0; place < this.awake.length; place++) {
      const entity = this.awake[place];
      if (entity) this.awake[count++] = entity;
    }
    while (this.awake.length > count) this.awake.pop();
  }
}
