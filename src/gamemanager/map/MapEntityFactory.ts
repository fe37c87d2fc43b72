import type { Settings } from "../../platform/files/Settings.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { GameObject } from "../entity/GameObject.ts";
import type { Orders } from "../entity/orders.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/**
 * What the name of an object has to contain, in any case, to make it one of a kind. The first word that fits decides,
 * so "WAVE_MANAGER" stands before "WAVE". Some words stand here only so that a later one doesn't get hold of the name.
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

/** Neither decides where the name has both. */
const RIVALS: readonly string[] = ["PLAYER", "SPAWNPOINT"];

/** Records of these types are told apart by their names. */
export const NAMED_TYPES: readonly string[] = [
  "GAMEOBJECT",
  "WAVE_MANAGER",
  "WAVE",
  "SPAWNPOINT",
  "SPAWNPOINTPLAYER",
];

/** The camera, the scenes and the sounds of a map. Some words in their names count for more than their type. */
const NODE_TYPES: readonly string[] = ["CAMNODE", "CAMRECT", "CINEMATICNODE", "SOUNDNODE", "MUSICNODE"];
const LEVEL_AREA = "LEVELSELECTAREA";
/** Nodes with one of these words are notes of whoever made the map. */
const NOTES = ["CAMERABOUND", "TESTCONVEX", "LEVELANIMATION"];

/** How the record of a kind is read: as a plain object, as textured polygons, or as a figure with a skeleton. */
type DescriptionForm = "plain" | "mesh" | "animated";

export interface KindOfObject {
  readonly form?: DescriptionForm;
  /** All that a record of the kind may set, besides what every object takes: maps are checked by it. */
  readonly settings?: readonly Settings<object>[];
  /** All that switches may tell one, besides what every object knows. */
  readonly orders?: Orders<Entity>;
  /** Null when there is nothing to add to the map, or when the kind has seen to it itself. */
  create(map: PolygonMap, description: EntityMapInfo): Entity | null;
}

/** Kinds are found by a word in the object's name, or by the type of its record. */
type MapKind = KindOfObject & ({ readonly name: (typeof NAMES)[number] } | { readonly type: string });

/** Knows which class makes which object of a map. The classes enter themselves; objects join a map through it. */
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

  /** Null for a name that fits no kind. */
  static createGameObject(map: PolygonMap, description: EntityMapInfo): Entity | null {
    return MapEntityFactory.findNamedKind(description.name)?.create(map, description) ?? null;
  }

  /** The usual way into a map: the object is updated, can be found by its name, and others can touch it. */
  static addEntityToMap(map: PolygonMap, entity: Entity, name: string): void {
    MapEntityFactory.addEntityWithName(map, entity, name);
    if (entity.gameObject) map.gameObjects.add(entity.gameObject);
  }

  static addGameObjectToMap(map: PolygonMap, object: GameObject, name: string | null): void {
    MapEntityFactory.addEntityWithName(map, object, name);
    map.gameObjects.add(object);
  }

  /** For an object that nobody touches. */
  static addEntityWithName(map: PolygonMap, entity: Entity, name: string | null): void {
    map.entities.add(entity);
    if (name !== null) map.entityByName.put(name, entity);
  }
}

/** The type of a menu's object may say more than its kind. The longest known word in it decides. */
function findInType(type: string, kinds: ReadonlyMap<string, KindOfObject>): KindOfObject | null {
  const words = [...kinds.keys()].filter((word) => type.includes(word));
  const longest = words.reduce((best, word) => (word.length > best.length ? word : best), "");
  return kinds.get(longest) ?? null;
}
