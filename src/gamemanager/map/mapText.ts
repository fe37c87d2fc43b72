import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";

/** The record of one object in a map file: texts by their keys. */
export type MapRecord = DictionaryKeyValue<string, string>;

const RECORD_START = "=====###=====";
const RECORD_END = "=====***=====";

export function parseMap(text: string, path: string, isGUI: boolean): MapRecord[] {
  const records: MapRecord[] = [];
  let open: MapRecord | null = null;
  for (const line of text.split(/\r\n|\r|\n/)) {
    const content = line.trim();
    if (!open) {
      if (content === RECORD_START) open = new DictionaryKeyValue();
    } else if (content === RECORD_END) {
      open.put("mapPath", path);
      if (isGUI) open.put("isGUIEntity", "true");
      records.push(open);
      open = null;
    } else {
      const [key, value, ...more] = content.split(":");
      if (key !== undefined && value !== undefined && more.length === 0) open.put(key.trim(), value.trim());
    }
  }
  if (open) throw new Error("The file ends within a record.");
  return records;
}

/** Writes the text of a map file. A text with a colon throws, because the reader would skip the whole line. */
export function writeMapRecords(records: Iterable<Readonly<Record<string, string>>>): string {
  const lines: string[] = [];
  for (const record of records) {
    lines.push(RECORD_START);
    for (const [key, value] of Object.entries(record)) {
      if (/[:\r\n]/.test(key + value))
        throw new Error(`${record.name}: "${key}" can't hold a colon or a line end`);
      lines.push(`${key}:${value}`);
    }
    lines.push(RECORD_END);
  }
  return `${lines.join("\n")}\n`;
}
