import type { Settings } from "../../platform/files/Settings.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { GameObject } from "../entity/GameObject.ts";
import type { Orders } from "../entity/orders.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/**
 * An object belongs to the kind whose word is in its name; capitals don't matter. The first word that fits decides, so
 * "WAVE_MANAGER" comes before "WAVE". Some words are listed only to keep a later word from matching.
 */
const NAMES = [
  "LEVELSELECTAREA",
  "CINEMATIC_NODE",
  "ANIMATION_NODE",
  "EMPTYOBJECT",
  "BULLETSPAWNER",
  "CHECKPOINT",
  "DAILYPACKDISPLAY",
  "MENULOOTCRATEDISPLAY",
  "SMALLHEALTHBAR",
  "SKILLDISPLAYOBJECT",
  "SIDEMISSIONSPOT",
  "SPAWNPOINTPLAYER",
  "SCROLLOBJECTPARENT",
  "GUIGLOBALACTION",
  "CUSTOMVFX",
  "DAMAGINGOBJECT",
  "ENEMYCUSTOMANIM",
  "ENEMY",
  "PLAYER",
  "WAVE_MANAGER",
  "ADDITIVEOBJECTMANAGER",
  "FORMATIONATTACK",
  "GLOBALOBJECT",
  "DIRECTIONPOINTER",
  "BOMBSITE",
  "SLOWMODRAWORDER",
  "WAVECOUNTER",
  "WAVE",
  "SPAWNPOINT",
  "POWERUPVARIANT",
  "SIMPLEOBJECT",
  "TUTORIALMESSAGE",
  "CAMERAOBJECT",
  "HOVERBOARD",
  "HELPTEXT",
  "SNIPERMARKERCREATOR",
  "SNIPERMARKERSINGLE",
  "REWARDBASKET",
  "EXPLOSIVEOBJECT",
  "DECORATIONTRUCK",
  "SWITCH",
  "CAMERAAUTOSCROLL",
  "BUBBLEGENERATOR",
  "PARACHUTE",
  "OBJECTSPAWNER",
  "TUTORIALPANEL",
  "VEHICLE",
  "TRUCECALL",
] as const;

/** If a name contains both words, neither of them decides. */
const RIVALS: readonly string[] = ["PLAYER", "SPAWNPOINT"];

/** For records of these types, the name decides the kind. */
export const NAMED_TYPES: readonly string[] = [
  "GAMEOBJECT",
  "WAVE_MANAGER",
  "WAVE",
  "SPAWNPOINT",
  "SPAWNPOINTPLAYER",
];

/** The camera, cinematics and sounds of a map. Some words in their names count more than their type. */
const NODE_TYPES: readonly string[] = ["CAMNODE", "CAMRECT", "CINEMATICNODE", "SOUNDNODE", "MUSICNODE"];
const LEVEL_AREA = "LEVELSELECTAREA";
/** Nodes with one of these words are notes of the map's author, and are left out. */
const NOTES = ["CAMERABOUND", "TESTCONVEX", "LEVELANIMATION"];

/** How the record of a kind is read: as a plain object, as textured polygons, or as an object with a skeleton. */
type DescriptionForm = "plain" | "mesh" | "animated";

export interface KindOfObject {
  readonly form?: DescriptionForm;
  /**
   * The settings that a record of this kind may have, besides those of every object. The check of the maps uses this
   * list.
   */
  readonly settings?: readonly Settings<object>[];
  /** The orders that switches may give to objects of this kind, besides those that every object knows. */
  readonly orders?: Orders<Entity>;
  /** Returns null if there is nothing to add to the map, or if the kind has added the object itself. */
  create(map: PolygonMap, description: EntityMapInfo): Entity | null;
}

/** A kind is found by a word in the object's name, or by the type of its record. */
type MapKind = KindOfObject & ({ readonly name: (typeof NAMES)[number] } | { readonly type: string });

/**
 * Knows which class makes which object of a map. Classes register themselves here. The factory also adds objects to a
 * map.
 */
export class MapEntityFactory {
  private static readonly kindsByName = new Map<string, KindOfObject>();
  private static readonly kindsByType = new Map<string, KindOfObject>();

  static register(kind: MapKind): void {
    if ("name" in kind) MapEntityFactory.kindsByName.set(kind.name, kind);
    else MapEntityFactory.kindsByType.set(kind.type, kind);
  }

  static findKind(type: string, name: string): KindOfObject | null {
    const { kindsByType } = MapEntityFactory;
    if (NAMED_TYPES.includes(type)) return MapEntityFactory.findNamedKind(name);
    if (NODE_TYPES.includes(type)) return MapEntityFactory.findNodeKind(type, name.toUpperCase());
    const isGUI = type.includes("GUI");
    return (
      (isGUI ? findInType(type, kindsByType) : kindsByType.get(type)) ?? MapEntityFactory.findNamedKind(name)
    );
  }

  private static findNodeKind(type: string, capitals: string): KindOfObject | null {
    if (NOTES.some((word) => capitals.includes(word))) return null;
    const { kindsByName, kindsByType } = MapEntityFactory;
    return (capitals.includes(LEVEL_AREA) ? kindsByName.get(LEVEL_AREA) : kindsByType.get(type)) ?? null;
  }

  private static findNamedKind(name: string): KindOfObject | null {
    const capitals = name.toUpperCase();
    const isUndecided = RIVALS.every((word) => capitals.includes(word));
    const word = NAMES.find(
      (candidate) => capitals.includes(candidate) && !(isUndecided && RIVALS.includes(candidate)),
    );
    return (word && MapEntityFactory.kindsByName.get(word)) ?? null;
  }

  /** Returns null if the name fits no kind. */
  static createGameObject(map: PolygonMap, description: EntityMapInfo): Entity | null {
    return MapEntityFactory.findNamedKind(description.name)?.create(map, description) ?? null;
  }

  /**
   * Adds an object in the usual way: it is updated, can be found by its name, and takes part in collisions if it can.
   */
  static addEntityToMap(map: PolygonMap, entity: Entity, name: string): void {
    MapEntityFactory.addEntityWithName(map, entity, name);
    if (entity.gameObject) map.gameObjects.add(entity.gameObject);
  }

  static addGameObjectToMap(map: PolygonMap, object: GameObject, name: string | null): void {
    MapEntityFactory.addEntityWithName(map, object, name);
    map.gameObjects.add(object);
  }

  /** Adds an object that takes no part in collisions. */
  static addEntityWithName(map: PolygonMap, entity: Entity, name: string | null): void {
    map.entities.add(entity);
    if (name !== null) map.entityByName.put(name, entity);
  }
}

/**
 * Finds the kind for a menu's object, whose type may contain more than the word for its kind. The longest known word
 * decides.
 */
function findInType(type: string, kinds: ReadonlyMap<string, KindOfObject>): KindOfObject | null {
  const words = [...kinds.keys()].filter((word) => type.includes(word));
  const longest = words.reduce((best, word) => (word.length > best.length ? word : best), "");
  return kinds.get(longest) ?? null;
}
