import { Debug } from "../Debug.ts";

const STORE = "com.quillmarsh.WIM_BREL:";
/** Ends the name of every stored text. */
const TEXT_MARK = "s";

/**
 * The player's saved values: texts under text keys. They outlive the page where the browser allows it; where it
 * refuses or its store is full, the game plays on with the values in memory.
 */
export class Storage {
  private static values: Map<string, string> | null = null;
  private static hasFailed = false;

  static get(key: string): string | null;
  static get<D>(key: string, fallback: D): string | D;
  static get(key: string, fallback: unknown = null): unknown {
    return Storage.open().get(key) ?? fallback;
  }

  static put(key: string, value: string): void {
    Storage.open().set(key, value);
    Storage.attempt((store) => store.setItem(STORE + key + TEXT_MARK, value));
  }

  static remove(key: string): void {
    Storage.open().delete(key);
    Storage.attempt((store) => store.removeItem(STORE + key + TEXT_MARK));
  }

  private static open(): Map<string, string> {
    if (Storage.values) return Storage.values;
    const values = new Map<string, string>();
    Storage.values = values;
    Storage.attempt((store) => {
      for (let index = 0; index < store.length; index++) {
        const name = store.key(index) ?? "";
        const value = store.getItem(name);
        if (name.startsWith(STORE) && value !== null) values.set(name.slice(STORE.length, -1), value);
      }
    });
    return values;
  }

  /** Private windows and embedded pages may refuse the store at any call, even to look at it. */
  private static attempt(task: (store: typeof localStorage) => void): void {
    try {
      task(localStorage);
    } catch (failure) {
      if (!Storage.hasFailed) Debug.printException("Storage keeps the values in memory only", failure);
      Storage.hasFailed = true;
    }
  }
}
