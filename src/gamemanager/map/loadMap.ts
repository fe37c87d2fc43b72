import { attempt } from "../../platform/attempt.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ChildParentLinker } from "../entity/ChildParentLinker.ts";
import type { Entity } from "../entity/Entity.ts";
import { level } from "../entity/EntityWorld.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Utility } from "../Utility.ts";
import { createEntity } from "./createEntity.ts";
import { readAttributes, splitTuples } from "./describeRecord.ts";
import { getEnvironment } from "./Environment.ts";
import { Grid } from "./Grid.ts";
import { linkColliders } from "./linkColliders.ts";
import { readMapRecords } from "./MapFile.ts";
import { getFolder, IMAGE_FOLDER } from "./MapResources.ts";
import { MapWorld } from "./MapWorld.ts";
import { mapParts } from "./mapParts.ts";
import type { MapRecord } from "./mapText.ts";
import "./pathKind.ts";
import { PathWay } from "./PathWay.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/** Space around the objects of a map that doesn't say how large it is. */
const MARGIN = 720;

/**
 * Reads the map files and makes their objects. "|GUI" after a path marks the file of a menu. Call `initializeEntities`
 * afterwards. False if a file is missing; the map is then empty.
 */
export function loadMap(map: PolygonMap, type: number, paths: readonly string[]): boolean {
  level.current = new MapWorld(map);
  const files = paths.map((path) => path.replace(/^\//, "").split("|"));
  map.mapType = type;
  map.mapPaths = files.map(([path = ""]) => path);
  map.resetContainers();
  for (const path of map.mapPaths) loadPictures(getFolder(path));
  const records = readMapRecords(
    map.mapPaths,
    files.map(([, suffix]) => Boolean(suffix)),
  );
  if (!records) return false;
  if (records.length === 0) return true;
  createEntities(map, records);
  finishLoading(map);
  return true;
}

/** Makes the objects of all records. The map's own record is read first, because objects may need it. */
function createEntities(map: PolygonMap, records: readonly MapRecord[]): void {
  attempt(`${map.mapPaths}->MAPINFO`, () => readMapInfo(map, records));
  for (const part of mapParts) attempt(`${part.place}->begin`, () => part.begin?.(map));
  for (const record of records) if (!isMapInfo(record)) createEntity(map, record);
}

const isMapInfo = (record: MapRecord) => record.get("type")?.trim().toUpperCase() === "MAPINFO";

/**
 * Reads the map's settings. If there are several MAPINFO records, the last one counts, because menus load a shared file
 * before their own.
 */
function readMapInfo(map: PolygonMap, records: readonly MapRecord[]): void {
  const record = records.findLast(isMapInfo);
  if (record) {
    for (const [key, value] of readAttributes(record)) map.mapInfo.put(key, value);
    const levelType = map.mapInfo.get("levelType");
    if (levelType) map.environment = getEnvironment(levelType);
  }
  if (!record || !surround(map.bounds, [record], 0)) {
    Debug.log(`${map.mapPaths}: no MAPINFO record says how large the map is.`, LogTag.WARNING);
    surround(
      map.bounds,
      records.filter((other) => other !== record),
      MARGIN,
    );
  }
  map.cameraPoint.setXY(map.bounds.left, map.bounds.top);
}

/**
 * Lays the rectangle around the corners of the records, or around the positions of records without corners. False if
 * the rectangle would be empty.
 */
function surround(rect: Rect, records: readonly MapRecord[], margin: number): boolean {
  const corners = records.flatMap(
    (record) => attempt(`${record.get("mapPath")}->corners`, () => getCorners(record)) ?? [],
  );
  if (corners.length === 0) return false;
  const xs = corners.map(([x]) => x);
  const ys = corners.map(([, y]) => y);
  const left = Utility.min(xs) - margin;
  const top = Utility.min(ys) - margin;
  rect.setBounds(left, top, Utility.max(xs) + margin - left, Utility.max(ys) + margin - top);
  return rect.width > 0 && rect.height > 0;
}

function getCorners(record: MapRecord): (readonly [x: number, y: number])[] {
  const position = record.get("position");
  if (position === null) return [];
  const [x = 0, y = 0] = Utility.parseFloatArray(position);
  const vertices = record.get("vertices");
  const offsets = vertices?.startsWith("(") ? splitTuples(vertices) : [[0, 0]];
  return offsets.map(([dx = 0, dy = 0]) => [x + dx, y + dy] as const);
}

/** Links objects to their parents, paths and colliders, and sorts them into the grid. */
function finishLoading(map: PolygonMap): void {
  ChildParentLinker.linkAll(map.entities, map.entityByName, map.staticEntities, map.waveMemberByName);
  PathWay.assignPaths(map.paths, map.entityByName);
  linkColliders(map);
  for (const part of mapParts) attempt(`${part.place}->link`, () => part.link?.(map));
  const grid = new Grid(map.bounds);
  map.grid = grid;
  for (const entity of map.staticEntities) {
    if (reachesInto(map.bounds, entity)) grid.addStaticEntity(entity);
    else Debug.log(` Ignoring  ${entity.name}`, LogTag.INFO);
  }
  for (const collider of map.colliders) grid.addCollider(collider);
  for (const object of map.gameObjects) {
    object.updateObjectBounds();
    grid.addToCells(object);
  }
}

/**
 * True if the bounds overlap the rectangle. This ignores that depth moves scenery against the camera, because the
 * camera has no place yet.
 */
function reachesInto(rect: Rect, { left, right, top, bottom }: Entity): boolean {
  return left < rect.right && right > rect.left && top < rect.bottom && bottom > rect.top;
}

/** Lets the objects find each other. */
export function initializeEntities(map: PolygonMap): void {
  for (const entity of [...map.entities, ...map.staticEntities]) {
    attempt(`${entity}->initializeAfterLoad`, () => entity.initializeAfterLoad());
  }
  for (const part of mapParts) attempt(`${part.place}->initialize`, () => part.initialize?.(map));
}

/** Loads the packed images of a folder. If there is no package, the folder is packed now. */
function loadPictures(folder: string): void {
  Bitmap.loadPackage(`${folder}/package`);
  if (!TextFileIO.exists(`${folder}/package.atlas`)) Bitmap.packFolder(`${folder}/${IMAGE_FOLDER}`);
}
