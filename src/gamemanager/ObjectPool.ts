type PooledClass<T> = new () => T;

/** Keeps free instances, so that nothing has to be made while the game runs. */
export class ObjectPool {
  private readonly freeLists = new Map<unknown, unknown[]>();

  createObjects<T>(type: PooledClass<T>, count: number): void {
    const free = this.freeLists.get(type) ?? [];
    this.freeLists.set(type, free);
    for (let made = 0; made < count; made++) free.push(new type());
  }

  /** Null when all are taken: the caller then makes one or goes without. */
  getObject<T>(type: PooledClass<T>): T | null {
    const instance = this.freeLists.get(type)?.shift();
    return instance instanceof type ? instance : null;
  }

  /** Takes back an instance of a class that the pool keeps. */
  release(instance: object): void {
    this.freeLists.get(instance.constructor)?.push(instance);
  }

  _deallocateClass(): void {
    this.freeLists.clear();
  }
}
