/**
 * A map that keeps its keys in the order in which they were added, but with all text keys before keys of other kinds.
 */
export class DictionaryKeyValue<K, V> {
  // The maps are made with the first entry, because every object of a level has several dictionaries and most stay
  // empty.
  private texts: Map<K, V> | null = null;
  private others: Map<K, V> | null = null;

  get size(): number {
    return (this.texts ? this.texts.size : 0) + (this.others ? this.others.size : 0);
  }

  put(key: K, value: V): void {
    if (this.comesFirst(key)) {
      this.texts ??= new Map();
      this.texts.set(key, value);
    } else {
      this.others ??= new Map();
      this.others.set(key, value);
    }
  }

  get(key: K): V | null {
    return this.mapOf(key)?.get(key) ?? null;
  }

  /** Returns the fallback for a missing key, and also for a null value. */
  getOrDefault<D>(key: K, fallback: D): NonNullable<V> | D {
    return this.mapOf(key)?.get(key) ?? fallback;
  }

  containsKey(key: K): boolean {
    return this.mapOf(key)?.has(key) ?? false;
  }

  /** Removes an entry and returns its value. */
  remove(key: K): V | null {
    const value = this.get(key);
    this.mapOf(key)?.delete(key);
    return value;
  }

  clear(): void {
    this.texts?.clear();
    this.others?.clear();
  }

  keys(): K[] {
    return [...(this.texts?.keys() ?? []), ...(this.others?.keys() ?? [])];
  }

  values(): V[] {
    return [...(this.texts?.values() ?? []), ...(this.others?.values() ?? [])];
  }

  /** Visits all entries without making a list of them. The visited entry may be removed during the visit. */
  forEach(visit: (value: V, key: K) => void): void {
    this.texts?.forEach(visit);
    this.others?.forEach(visit);
  }

  _deallocateClass(): void {
    this.clear();
  }

  toString(): string {
    const entries: string[] = [];
    this.forEach((value, key) => {
      entries.push(`${key}=${value}`);
    });
    return `{${entries.join(", ")}}`;
  }

  protected comesFirst(key: K): boolean {
    return typeof key === "string";
  }

  private mapOf(key: K): Map<K, V> | null {
    return this.comesFirst(key) ? this.texts : this.others;
  }
}
