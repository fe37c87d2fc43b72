import type { Entity } from "../entity/Entity.ts";
import { Utility } from "../Utility.ts";
import type { Grid } from "./Grid.ts";
import { RestingEntities } from "./RestingEntities.ts";

/**
 * The objects of a map that move or think, in the order in which they came. Most of a large map lies far from the
 * camera and rests; a step of the map walks only those that are awake.
 */
export class MapEntities implements Iterable<Entity> {
  /** In order. While the list is locked, what leaves it leaves a gap. */
  readonly awake: (Entity | null)[] = [];
  private readonly numbers = new Map<Entity, number>();
  private readonly resting = new RestingEntities();
  /** What has come, or has been woken, while the list was locked. */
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

  /** From now on a walk along `awake` sees no newcomers. */
  lock(): void {
    this.isLocked = true;
  }

  unlock(): void {
    this.isLocked = false;
    this.closeGaps();
    for (let index = 0; index < this.pending.length; index++) this.join(this.pending[index]!);
    while (this.pending.length > 0) this.pending.pop();
  }

  /** The object at this place of the locked list is far away. It rests if it can. */
  rest(place: number, grid: Grid): void {
    const entity = this.awake[place];
    if (entity && this.resting.add(entity, grid)) this.awake[place] = null;
  }

  /** The next step looks at the object, wherever it is, and at those that hang from it. */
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
    // Nearly always at the end: few objects come back from a rest in one step.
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
