import type { Entity } from "./Entity.ts";

/** Objects that enter and leave a level again and again. They are made when the level loads, and then reused. */
export class ObjectPool<T extends Entity> {
  private readonly objects: T[] = [];

  constructor(private readonly make: () => T) {}

  createObjects(size: number): void {
    while (this.objects.length < size) this.release(this.add());
  }

  /** Returns an object that isn't in the level. A new one is made only if all others are in use. */
  getObject(): T {
    const object = this.objects.find((candidate) => candidate.shouldRemove()) ?? this.add();
    object.setRemove(false);
    return object;
  }

  /** Removes the object from the level. An object that leaves the level by itself is free again without this call. */
  release(object: T): void {
    object.setRemove(true);
  }

  _deallocateClass(): void {
    for (const object of this.objects) object._deallocateClass();
    this.objects.length = 0;
  }

  private add(): T {
    const made = this.make();
    this.objects.push(made);
    return made;
  }
}
