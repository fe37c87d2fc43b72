import { Debug } from "../Debug.ts";
import { Storage } from "./Storage.ts";

/**
 * A saved value of the player. It is always read from the store, because another window may change it, too. If its text
 * is damaged, by a browser, another version or a curious player, the first value replaces it. That value is then
 * stored, so that the damage is reported only once.
 */
export class SavedValue<T> {
  /**
   * The last value and the text it was read from. Some values are needed in every step, and reading a text allocates
   * memory.
   */
  private known: T | null = null;
  private text: string | null = null;

  constructor(
    private readonly key: string,
    /** The value as long as nothing is saved. */
    private readonly first: T,
    /** Returns null for a damaged text. */
    private readonly read: (text: string) => T | null,
    private readonly write: (value: T) => string = String,
  ) {}

  get value(): T {
    const text = Storage.get(this.key);
    if (text === null) return this.first;
    if (this.known !== null && text === this.text) return this.known;
    this.text = text;
    this.known = this.read(text) ?? this.mend(text);
    return this.known;
  }

  set value(value: T) {
    Storage.put(this.key, this.write(value));
  }

  private mend(text: string): T {
    const first = this.write(this.first);
    Debug.printException(`Saved value "${this.key}"`, `"${text}" is damaged; "${first}" takes its place.`);
    this.value = this.first;
    return this.first;
  }
}

/** Saves a whole number. */
export function savedCount(key: string, first = 0, least = 0): SavedValue<number> {
  return new SavedValue(key, first, (text) => {
    const value = /^\s*[+-]?\d+\s*$/.test(text) ? Number(text) : Number.NaN;
    return value === (value | 0) && value >= least ? value : null;
  });
}

/** Saves any number. */
export function savedAmount(key: string, first = 0, least = 0): SavedValue<number> {
  return new SavedValue(key, first, (text) => {
    const value = text.trim() === "" ? Number.NaN : Number(text);
    return Number.isFinite(value) && value >= least ? value : null;
  });
}

/** Saves yes or no. Any text but "true" means no. */
export function savedFlag(key: string, first = false): SavedValue<boolean> {
  return new SavedValue(key, first, (text) => text.toLowerCase() === "true");
}

export function savedText(
  key: string,
  first = "",
  isValid: (text: string) => boolean = () => true,
): SavedValue<string> {
  return new SavedValue(key, first, (text) => (isValid(text) ? text : null));
}

/** Saves a list of texts. Each is followed by the mark. */
export function savedList(key: string, mark: string): SavedValue<readonly string[]> {
  return new SavedValue<readonly string[]>(
    key,
    [],
    (text) => text.split(mark).filter((entry) => entry !== ""),
    (entries) => entries.map((entry) => entry + mark).join(""),
  );
}
