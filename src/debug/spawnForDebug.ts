import type { Entity } from "../gamemanager/entity/Entity.ts";
import { createEntity } from "../gamemanager/map/createEntity.ts";
import type { MapRecord } from "../gamemanager/map/mapText.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { TextFileIO } from "../platform/files/TextFileIO.ts";

/** Adds an object to a running map. Returns null if the record makes no object. */
export function addToRunningMap(map: PolygonMap, record: MapRecord): Entity | null {
  const name = record.get("name") ?? "";
  const namesake = PolygonMap.entityByName.get(name);
  createEntity(map, record);
  const entity = PolygonMap.entityByName.get(name);
  if (!entity || entity === namesake) return null;
  entity.initializeAfterLoad();
  if (map.staticEntities.has(entity)) map.grid?.addStaticEntity(entity);
  return entity;
}

/**
 * Makes an object whose kind follows from its name. If the name is that of a settings file, the object takes its
 * settings.
 */
export function spawnForDebug(map: PolygonMap, name: string, x: number, y: number): Entity | null {
  const settings = name.endsWith(".csv") ? TextFileIO.readKeyValueFile(name) : null;
  const record: MapRecord = new DictionaryKeyValue();
  const values = {
    type: "gameObject",
    name,
    position: `(${x},${y},15)`,
    rotation: "(0,0,0)",
    scale: "(1,1,1)",
    bounds: "(-30,-30,30,30)",
    attributes:
      settings
        ?.keys()
        .map((key) => `${key}=${settings.get(key)};`)
        .join("") ?? "",
  };
  for (const [key, value] of Object.entries(values)) record.put(key, value);
  return addToRunningMap(map, record);
}
