import { Storage } from "../../platform/files/Storage.ts";
import { loadFlag, loadInt } from "./savedValues.ts";

/** A value of the player's. It is read when it is first asked for, and saved with every change. */
export class SavedValue<T extends number | boolean> {
  private current: T | null = null;

  constructor(
    private readonly key: string,
    private readonly load: () => T,
  ) {}

  get value(): T {
    this.current ??= this.load();
    return this.current;
  }

  set value(value: T) {
    this.current = value;
    Storage.put(this.key, String(value));
  }
}

export function savedCount(key: string, first = 0, least?: number): SavedValue<number> {
  return new SavedValue(key, () => loadInt(key, first, least));
}

export function savedFlag(key: string): SavedValue<boolean> {
  return new SavedValue(key, () => loadFlag(key, false));
}
