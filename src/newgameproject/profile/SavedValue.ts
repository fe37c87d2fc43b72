import { Storage } from "../../platform/files/Storage.ts";
import { loadFlag, loadInt } from "./savedValues.ts";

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
