import { Debug } from "../../platform/Debug.ts";
import { Storage } from "../../platform/files/Storage.ts";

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
