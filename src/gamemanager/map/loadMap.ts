import { attempt } from "../../platform/attempt.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ChildParentLinker } from "../entity/ChildParentLinker.ts";
import { createEntity } from "./createEntity.ts";
import { readAttributes, require, splitTuples } from "./describeRecord.ts";
import { Grid } from "./Grid.ts";
import { type MapRecord, readMapRecords } from "./MapFile.ts";
import { getFolder } from "./MapResources.ts";
import { PathWay } from "./PathWay.ts";
import type { PolygonMap } from "./PolygonMap.ts";

const isMapInfo = (record: MapRecord) => record.get("type")?.trim().toUpperCase() === "MAPINFO";

export function loadMap(map: PolygonMap, type: number, paths: readonly string[]): boolean {
  const files = paths.map((path) => path.replace(/^\//, "").split("|"));
  map.mapType = type;
  map.mapPaths = files.map(([path = ""]) => path);
  map.clear();
  map.entityByName.clear();
  for (const path of map.mapPaths) Bitmap.loadPackage(`${getFolder(path)}/package`);
  const records = readMapRecords(
    map.mapPaths,
    files.map(([, suffix]) => Boolean(suffix)),
  );
  if (!records) return false;
  const info = records.find(isMapInfo);
  if (info) readMapInfo(map, info);
  for (const record of records) if (!isMapInfo(record)) createEntity(map, record);
  finishLoading(map);
  return true;
}

/** The corners of the record are those of the map. */
function readMapInfo(map: PolygonMap, record: MapRecord): void {
  const [x = 0, y = 0] = splitTuples(require(record, "position"))[0] ?? [];
  const corners = splitTuples(require(record, "vertices"));
  const xs = corners.map((corner) => x + (corner[0] ?? 0));
  const ys = corners.map((corner) => y + (corner[1] ?? 0));
  const left = Math.min(...xs);
  const top = Math.min(...ys);
  map.bounds.setBounds(left, top, Math.max(...xs) - left, Math.max(...ys) - top);
  map.cameraPoint.setXY(left, top);
  for (const [key, value] of readAttributes(record)) map.mapInfo.put(key, value);
}

function finishLoading(map: PolygonMap): void {
  ChildParentLinker.linkAll(map.entities, map.entityByName, map.staticEntities, new DictionaryKeyValue());
  PathWay.assignPaths(map.paths, map.entityByName);
  const grid = new Grid(map.bounds);
  map.grid = grid;
  for (const entity of map.staticEntities) {
    if (entity.areObjectBoundsInsideRect(map.bounds)) grid.addStaticEntity(entity);
    else Debug.log(` Ignoring  ${entity.name}`, LogTag.INFO);
  }
  for (const object of map.gameObjects) {
    object.updateObjectBounds();
    grid.addToCells(object);
  }
}

export function initializeEntities(map: PolygonMap): void {
  for (const list of [map.entities, map.staticEntities]) {
    for (const entity of list) attempt(`${entity}->initializeAfterLoad`, () => entity.initializeAfterLoad());
  }
}
