import { attempt } from "../attempt.ts";
import { Debug } from "../Debug.ts";

const STORE = "com.quillmarsh.WIM_BREL:";
/** Ends the name of every stored text. */
const TEXT_MARK = "s";

const nameOf = (key: string) => STORE + key + TEXT_MARK;

/**
 * The player's saved values: texts under text keys. They outlive the page where the browser allows it; where it
 * refuses or its store is full, the game plays on with the values in memory.
 */
export class Storage {
  private static values: Map<string, string> | null = null;
  /** The store can't be read, so nobody knows what it holds: a new player's values would go over the old ones. */
  private static isUnreadable = false;
  /** What the store still has to take, by the names there; null for what it has to forget. */
  private static readonly heldBack = new Map<string, string | null>();

  static get(key: string): string | null;
  static get<D>(key: string, fallback: D): string | D;
  static get(key: string, fallback: unknown = null): unknown {
    return Storage.open().get(key) ?? fallback;
  }

  static put(key: string, value: string): void {
    Storage.open().set(key, value);
    Storage.write(nameOf(key), value);
  }

  static remove(key: string): void {
    Storage.open().delete(key);
    Storage.write(nameOf(key), null);
  }

  private static open(): Map<string, string> {
    Storage.values ??= Storage.readAll();
    return Storage.values;
  }

  private static readAll(): Map<string, string> {
    const values = new Map<string, string>();
    globalThis.window?.addEventListener("storage", Storage.takeOver);
    // Private windows and embedded pages may refuse the store at any call, even to look at it.
    try {
      for (let index = 0; index < localStorage.length; index++) {
        const name = localStorage.key(index) ?? "";
        const value = localStorage.getItem(name);
        if (name.startsWith(STORE) && value !== null)
          values.set(name.slice(STORE.length, -TEXT_MARK.length), value);
      }
    } catch (failure) {
      Storage.isUnreadable = true;
      tellFailure(failure);
    }
    return values;
  }

  /** The game runs in another window too, and what was won there counts here. */
  private static readonly takeOver = ({ key, newValue }: StorageEvent): void => {
    if (key?.startsWith(STORE)) {
      const name = key.slice(STORE.length, -TEXT_MARK.length);
      if (newValue === null) Storage.values?.delete(name);
      else Storage.values?.set(name, newValue);
      Storage.heldBack.delete(key);
    }
    // Somebody may have made room.
    if (Storage.heldBack.size > 0) Storage.writeHeldBack();
  };

  private static write(name: string, value: string | null): void {
    if (Storage.isUnreadable) return;
    const wasFull = Storage.heldBack.size > 0;
    Storage.heldBack.set(name, value);
    const failure = Storage.writeHeldBack();
    if (failure !== null && !wasFull) tellFailure(failure);
  }

  /**
   * Writes all that was held back, or nothing: where one value is refused, others might still fit, and coins would be paid
   * for a racer who is gone the next day. Returns why the store has refused.
   */
  private static writeHeldBack(): unknown {
    const replaced: [name: string, value: string | null][] = [];
    try {
      for (const [name, value] of Storage.heldBack) {
        const before = localStorage.getItem(name);
        writeItem(name, value);
        replaced.push([name, before]);
      }
      Storage.heldBack.clear();
      return null;
    } catch (failure) {
      // Backwards, each step leads to what has had room before.
      attempt("Storage takes back", () => {
        for (const [name, before] of replaced.reverse()) writeItem(name, before);
      });
      return failure;
    }
  }
}

function writeItem(name: string, value: string | null): void {
  if (value === null) localStorage.removeItem(name);
  else localStorage.setItem(name, value);
}

function tellFailure(failure: unknown): void {
  Debug.printException("Storage keeps the values in memory only", failure);
}
