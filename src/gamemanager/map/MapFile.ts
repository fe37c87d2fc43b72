import { Debug } from "../../platform/Debug.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";

import { type MapRecord, parseMap } from "./mapText.ts";

/**
 * The records of several map files, one file after the other. Null when a file is missing, broken or still on its way:
 * half a level is none.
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
