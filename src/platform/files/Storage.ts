import { attempt } from "../attempt.ts";
import { Debug } from "../Debug.ts";

const STORE = "com.quillmarsh.WIM_BREL:";
/** Every stored name ends with this letter. */
const TEXT_MARK = "s";

const nameOf = (key: string) => STORE + key + TEXT_MARK;

/**
 * The player's saved values, as texts with text keys. If the browser refuses to store them or its store is full, the
 * game goes on with the values in memory.
 */
export class Storage {
  private static values: Map<string, string> | null = null;
  /**
   * True if the store couldn't be read. Nothing is written then, because a new player's values would replace the old
   * ones.
   */
  private static isUnreadable = false;
  /**
   * The values that still have to be written, by their names in the store. Null means that the value has to be removed.
   */
  private static readonly unwritten = new Map<string, string | null>();
  private static isWriteDue = false;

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
    // Private windows and embedded pages may refuse access at any call, even the first.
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

  /** Takes over values that the game has saved in another window. */
  private static readonly takeOver = ({ key, newValue }: StorageEvent): void => {
    if (key?.startsWith(STORE)) {
      const name = key.slice(STORE.length, -TEXT_MARK.length);
      if (newValue === null) Storage.values?.delete(name);
      else Storage.values?.set(name, newValue);
      Storage.unwritten.delete(key);
      // If this started a new try, two windows with a full store would wake each other for ever.
      return;
    }
    // The change may have made room.
    Storage.writeAll();
  };

  /**
   * Writes the value once the game has done all that it is doing now, such as a whole purchase. The browser runs a
   * microtask before anything else, even before it closes the page.
   */
  private static write(name: string, value: string | null): void {
    if (Storage.isUnreadable) return;
    Storage.unwritten.set(name, value);
    if (Storage.isWriteDue) return;
    Storage.isWriteDue = true;
    queueMicrotask(Storage.writeAll);
  }

  /**
   * Writes all values that are due, or none of them. If only some fitted, the player could pay for a racer and not have
   * him the next day. What a full store refuses is tried again with the next value.
   */
  private static readonly writeAll = (): void => {
    Storage.isWriteDue = false;
    const replaced: [name: string, value: string | null][] = [];
    try {
      for (const [name, value] of Storage.unwritten) {
        const before = localStorage.getItem(name);
        writeItem(name, value);
        replaced.push([name, before]);
      }
      Storage.unwritten.clear();
    } catch (failure) {
      // Undo the changes in reverse order, because each step then needs no more room than there was before.
      attempt("Storage takes back", () => {
        for (const [name, before] of replaced.reverse()) writeItem(name, before);
      });
      tellFailure(failure);
    }
  };
}

function writeItem(name: string, value: string | null): void {
  if (value === null) localStorage.removeItem(name);
  else localStorage.setItem(name, value);
}

function tellFailure(failure: unknown): void {
  Debug.printRepeated("Storage keeps the values in memory only", failure);
}
