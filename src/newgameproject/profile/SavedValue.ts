import { Debug } from "../../platform/Debug.ts";
import { Storage } from "../../platform/files/Storage.ts";

/** A value of the player's, which lies in the store alone: another window may change it too. */
export class SavedValue<T extends number | boolean> {
  /** What was read last, and from which text: some are asked for in every step, and reading leaves garbage. */
  private known: T | null = null;
  private text: string | null = null;

  constructor(
    private readonly key: string,
    private readonly load: () => T,
  ) {}

  get value(): T {
    const text = Storage.get(this.key);
    if (this.known !== null && text === this.text) return this.known;
    this.text = text;
    this.known = this.load();
    return this.known;
  }

  set value(value: T) {
    Storage.put(this.key, String(value));
  }
}

export function savedCount(key: string, first = 0, least?: number): SavedValue<number> {
  return new SavedValue(key, () => loadInt(key, first, least));
}

export function savedFlag(key: string): SavedValue<boolean> {
  return new SavedValue(key, () => loadFlag(key, false));
}

/**
 * Saved numbers may be damaged: by a browser, another version or a curious player. A value that can't be read counts
 * as its default and is stored anew, so that it is told only once.
 */
export function loadInt(key: string, fallback: number, least = Number.NEGATIVE_INFINITY): number {
  return load(key, fallback, (text) => {
    const value = /^\s*[+-]?\d+\s*$/.test(text) ? Number(text) : Number.NaN;
    return value === (value | 0) && value >= least ? value : null;
  });
}

export function loadFloat(key: string, fallback: number, least = Number.NEGATIVE_INFINITY): number {
  return load(key, fallback, (text) => {
    const value = text.trim() === "" ? Number.NaN : Number(text);
    return Number.isFinite(value) && value >= least ? value : null;
  });
}

/** Anything but "true" means no. */
export function loadFlag(key: string, fallback: boolean): boolean {
  return Storage.get(key, String(fallback)).toLowerCase() === "true";
}

function load(key: string, fallback: number, read: (text: string) => number | null): number {
  const text = Storage.get(key);
  if (text === null) return fallback;
  const value = read(text);
  if (value !== null) return value;
  Debug.printException(`Saved value "${key}"`, `"${text}" is no valid number; ${fallback} takes its place.`);
  Storage.put(key, String(fallback));
  return fallback;
}
