import { Debug } from "../platform/Debug.ts";
import type { Shape } from "../platform/shapes.ts";
import { TextFileIO } from "../platform/TextFileIO.ts";

/** Reads a configuration file. Null when it is missing or isn't what it should be; that is logged. */
export function readJson<T>(path: string, shape: Shape<T>): T | null {
  const text = TextFileIO.readText(path);
  if (text === null) return null;
  try {
    return shape(JSON.parse(text), path);
  } catch (failure) {
    Debug.printException(`Configuration file ${path}`, failure);
    return null;
  }
}
