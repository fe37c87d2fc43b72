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
      Storage.heldBack.delete(key);
    }
    // The change may have made room.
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
   * Writes all values that were held back, or none of them. If only some fitted, the player could pay for a racer and
   * not have him the next day. Returns the reason if the store refuses.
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
      // Undo the changes in reverse order, because each step then needs no more room than there was before.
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
