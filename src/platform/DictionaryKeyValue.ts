/** A map that remembers in which order its keys came. Text keys are listed before keys of other kinds. */
export class DictionaryKeyValue<K, V> {
  private map: Map<K, V> | null = new Map();

  constructor(_initialCapacity?: number) {}

  get size(): number {
    return this.entries.size;
  }

  put(key: K, value: V): void {
    this.entries.set(key, value);
  }

  get(key: K): V | null {
    return this.entries.get(key) ?? null;
  }

  getOrDefault<D>(key: K, fallback: D): NonNullable<V> | D {
    return this.entries.get(key) ?? fallback;
  }

  containsKey(key: K): boolean {
    return this.entries.has(key);
  }

  /** Returns the value that was removed. */
  remove(key: K): V | null {
    const value = this.get(key);
    this.entries.delete(key);
    return value;
  }

  clear(): void {
    this.entries.clear();
  }

  keys(): K[] {
    return this.orderKeys([...this.entries.keys()]);
  }

  values(): V[] {
    const values: V[] = [];
    for (const key of this.keys()) {
      const value = this.entries.get(key);
      if (value !== undefined) values.push(value);
    }
    return values;
  }

  /** Calls back for every entry in the order of insertion, without making a list of them. */
  forEach(visit: (value: V, key: K) => void): void {
    this.entries.forEach(visit);
  }

  /** The dictionary can't be used afterwards. */
  _deallocateClass(): void {
    this.map = null;
  }

  toString(): string {
    return `{${this.keys()
      .map((key) => `${key}=${this.entries.get(key)}`)
      .join(", ")}}`;
  }

  protected orderKeys(keys: K[]): K[] {
    const isText = (key: K) => typeof key === "string";
    return [...keys.filter(isText), ...keys.filter((key) => !isText(key))];
  }

  private get entries(): Map<K, V> {
    if (!this.map) throw new Error("This dictionary was torn down.");
    return this.map;
  }
}

/** Lists its keys purely in the order in which they came. */
export class LinkedDictionaryKeyValue<K, V> extends DictionaryKeyValue<K, V> {
  protected override orderKeys(keys: K[]): K[] {
    return keys;
  }
}
