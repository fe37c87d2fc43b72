import { Debug } from "../../platform/Debug.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";

import { type MapRecord, parseMap } from "./mapText.ts";

/**
 * Reads the records of several map files, one file after the other. Returns null if any file is missing, broken or
 * still loading, because half a level can't be played.
 */
export function readMapRecords(paths: readonly string[], guiFlags: readonly boolean[]): MapRecord[] | null {
  const records: MapRecord[] = [];
  for (const [index, path] of paths.entries()) {
    const text = TextFileIO.readText(path);
    if (text === null) return null;
    try {
      records.push(...parseMap(text, path, guiFlags[index] ?? false));
    } catch (failure) {
      Debug.printException(`MapFile->${path}`, failure);
      return null;
    }
  }
  return records;
}
