import type { Entity } from "../gamemanager/entity/Entity.ts";
import { type MapRecord, writeMapRecords } from "../gamemanager/map/mapText.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";

/** The reader of maps has added these keys, so they don't belong in the file. */
const ADDED = ["mapPath", "isGUIEntity"];

/** Returns the record that would make the same object elsewhere, or null if the object came from no map. */
export function copyRecord(entity: Entity, name: string, x: number, y: number): MapRecord | null {
  const source = entity.mapInfo?.entry;
  if (!source) return null;
  const record: MapRecord = new DictionaryKeyValue();
  source.forEach((value, key) => {
    record.put(key, value);
  });
  record.put("name", name);
  record.put("position", `(${Math.round(x)},${Math.round(y)},${entity.position.z})`);
  return record;
}

/** Lets the browser save objects as a module, which the source of a map can import. */
export function saveRecords(records: Iterable<MapRecord>, name: string): void {
  const texts = [...records].map((record) =>
    Object.fromEntries(
      record.keys().flatMap((key) => (ADDED.includes(key) ? [] : [[key, record.get(key) ?? ""]])),
    ),
  );
  if (texts.length === 0) return;
  const link = document.createElement("a");
  const code = `export default \`\n${writeMapRecords(texts)}\`;\n`;
  link.href = URL.createObjectURL(new Blob([code], { type: "text/plain" }));
  link.download = `${name}.records.ts`;
  link.click();
  URL.revokeObjectURL(link.href);
}
