import type { Entity } from "./Entity.ts";

/** Objects that come and go while a level runs. They are made with the level, and one that is gone comes again. */
export class ObjectPool<T extends Entity> {
  private readonly objects: T[] = [];

  constructor(private readonly make: () => T) {}

  createObjects(size: number): void {
    while (this.objects.length < size) this.release(this.add());
  }

  /** One that isn't in the level. Another one is made only while all others are. */
  getObject(): T {
    const object = this.objects.find((candidate) => candidate.shouldRemove()) ?? this.add();
    object.setRemove(false);
    return object;
  }

  /** Takes it out of the level. One that leaves by itself comes back without being asked for. */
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
