/*
 * Turns one record of a map file into an object and files it where the map will look for it.
 * `createEntity` sends colliders straight to `map.colliders`; for other types it finds a kind in
 * `MapEntityFactory`, has the record described in the form that the kind asks for, lets the kind
 * make the object and then registers it. Errors thrown on the way, such as for a missing position,
 * end up in the one `catch` in `createEntity`.
 */
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug } from "../../platform/Debug.ts";
import { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import {
  initFromAnimatedEntry,
  initFromEntry,
  initMeshFromEntry,
  isMoving,
  readAttributes,
  requireValue,
  splitTuples,
} from "./describeRecord.ts";
import { MapEntityFactory, NAMED_TYPES } from "./MapEntityFactory.ts";
import type { MapRecord } from "./mapText.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/**
 * Makes the object that a record describes. A broken record is logged and left out, and the rest of the map still
 * works.
 */
export function createEntity(map: PolygonMap, record: MapRecord): void {
  if (record.containsKey("lowEndDevice")) return;
  try {
    const type = (record.get("type") ?? "").trim().toUpperCase();
    if (type === "COLLIDER") map.colliders.add(createCollider(record));
    else createFromMapEntry(map, record, type);
  } catch (failure) {
    Debug.printException(`${record.get("mapPath")}->${record.get("type")} "${record.get("name")}"`, failure);
  }
}

/** Lets the class for this kind of object make it. */
function createFromMapEntry(map: PolygonMap, record: MapRecord, type: string): void {
  const kind = MapEntityFactory.findKind(type, record.get("name") ?? "");
  // A type that no class is registered for is skipped without a message, and so is a kind that
  // returns no object.
  if (!kind) return;
  const description = describe(map, record, kind.form);
  if (NAMED_TYPES.includes(type) && description.has("lowEndDevice")) return;
  const entity = kind.create(map, description);
  if (!entity) return;
  // Registration comes first, so the listeners are told of an object that the map already has on
  // file.
  registerCreated(map, entity, description, type);
  entity.gameObject?.addBubbleGenerator();
  entity.notifyListenersCreated();
}

function describe(map: PolygonMap, record: MapRecord, form = "plain"): EntityMapInfo {
  if (form === "mesh") return initMeshFromEntry(map.resources, record);
  if (form === "animated") return initFromAnimatedEntry(record);
  return initFromEntry(map.resources, record);
}

/** Adds a new object to the map. In a level, scenery that doesn't move is found by the grid and isn't updated. */
function registerCreated(map: PolygonMap, entity: Entity, description: EntityMapInfo, type: string): void {
  // Menus have no such shortcut: there `isLevel` is false, and decorations take one of the other
  // two branches.
  const isDecoration = type.startsWith("DECORATION") || type === "STATICLIGHT";
  if (isDecoration && !isMoving(description) && map.isLevel) {
    map.staticEntities.add(entity);
    map.entityByName.put(description.name, entity);
  } else if (description.has("parentWave") && entity.gameObject) {
    // The wave will bring the object into the map.
    map.entityByName.put(description.name, entity);
    // The object is kept out of `entities` until then, but can already be found by name.
    map.waveMemberByName.put(description.name, entity.gameObject);
  } else {
    MapEntityFactory.addEntityToMap(map, entity, description.name);
    if (entity.enemy) map.enemies.add(entity);
  }
}

function createCollider(record: MapRecord): CollisionPoly {
  const position = new Point(Utility.parseFloatArray(requireValue(record, "position")));
  // The record lists left, top, right, bottom as offsets from the position, while the constructor
  // takes left, right, top, bottom in world units. A position of (100,50,0) with bounds
  // (-10,-5,10,5) gives 90, 110, 45, 55.
  const [left = 0, top = 0, right = 0, bottom = 0] = Utility.parseFloatArray(requireValue(record, "bounds"));
  const vertices = Utility.orderVerticesAlongEdges(
    splitTuples(requireValue(record, "vertices")),
    splitTuples(requireValue(record, "edges")),
  );
  const attributes = new DictionaryKeyValue<string, string>();
  for (const [key, value] of readAttributes(record)) attributes.put(key, value);
  const collider = new CollisionPoly(
    record.get("name") ?? "",
    position,
    vertices,
    position.x + left,
    position.x + right,
    position.y + top,
    position.y + bottom,
    attributes,
  );
  collider.tooManySides = !Utility.isColliderShapeSimple(collider);
  return collider;
}
