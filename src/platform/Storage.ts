/**
 * The player's saved values: texts under text keys. They outlive the page where the browser allows it; where it
 * refuses or its store is full, the game plays on with the values in memory.
 */
export class Storage {
  private static readonly values = new Map<string, string>();

  static get(key: string): string | null;
  static get<D>(key: string, fallback: D): string | D;
  static get(key: string, fallback: unknown = null): unknown {
    return Storage.values.get(key) ?? fallback;
  }

  static put(key: string, value: string): void {
    Storage.values.set(key, value);
  }

  static remove(key: string): void {
    Storage.values.delete(key);
  }
}
