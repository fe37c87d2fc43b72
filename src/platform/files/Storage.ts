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
    Storage.values ??= Storage.readAll();
    return Storage.values;
  }

  private static readAll(): Map<string, string> {
    const values = new Map<string, string>();
    globalThis.window?.addEventListener("storage", Storage.takeOver);
    Storage.attempt((store) => {
      for (let index = 0; index < store.length; index++) {
        const name = store.key(index) ?? "";
        const value = store.getItem(name);
        if (name.startsWith(STORE) && value !== null)
          values.set(name.slice(STORE.length, -TEXT_MARK.length), value);
      }
    });
    return values;
  }

  /** The game runs in another window too, and what was won there counts here. */
  private static readonly takeOver = ({ key, newValue }: StorageEvent): void => {
    if (!key?.startsWith(STORE)) return;
    const name = key.slice(STORE.length, -TEXT_MARK.length);
    if (newValue === null) Storage.values?.delete(name);
    else Storage.values?.set(name, newValue);
  };

  /** Private windows and embedded pages may refuse the store at any call, even to look at it. */
  private static attempt(task: (store: typeof localStorage) => void): void {
    // Where one value was refused, others might still fit: coins would be paid for a racer who is gone the next day.
    if (Storage.hasFailed) return;
    try {
      task(localStorage);
    } catch (failure) {
      Debug.printException("Storage keeps the values in memory only", failure);
      Storage.hasFailed = true;
    }
  }
}
