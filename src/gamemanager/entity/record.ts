/*
 * Turns the description of a map object into the state of an entity. The table names the optional
 * settings with their defaults, and the function reads them once, then combines them with the
 * record's own fields. Some values are left to methods of the entity, which get the whole record.
 */
import { bool, float, forgiving, given } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Entity } from "./Entity.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";

/** The settings that a level can give every object. */
export const entitySettings = new Settings({
  steamScaleY: optional(float, null),
  snapToEdge: given,
  pathType: optional(text, "loop"),
  maxVolume: optional(float, 1),
  spawnAtPlayerX: optional(bool, false),
  spawnAtPlayerY: optional(bool, false),
  followPlayerX: optional(bool, false),
  followPlayerXLerp: optional(forgiving(float, 0.5), 0.5),
  removeForSteam: given,
  givePowerUp: given,
  // These are read by subclasses or by later steps.
  tintColor: optional(text, null),
  parent: optional(text, null),
  parentBone: optional(text, null),
  showHPBar: optional(text, null),
  bossIcon: optional(text, null),
  cinematicUpdateType: optional(text, null),
  entitiesToDrawForTuts: optional(text, null),
  switchToActivate: optional(text, null),
  bulletSpawnerToActivate: optional(text, null),
});

/** Gives an object the values of its description. */
export function readRecord(entity: Entity, record: EntityMapInfo): void {
  const settings = record.read(entitySettings);
  // `resolveParentBone` later looks up the `parentBone` attribute through this reference.
  entity.mapInfo = record;
  entity.name = record.name;
  entity.position.setPoint(record.position);
  // Cuts towards zero: a depth of 2.7 gives 2, and -2.7 gives -2.
  entity.drawOrder = Math.trunc(record.position.z);
  entity.rotation = record.rotation.z;
  // Only a missing `steamScaleY` falls back to the record's scale; a 0 would be kept.
  entity.setScaleXY(record.scale.x, settings.steamScaleY ?? record.scale.y);
  entity.setTintColor(record);
  entity.readParentName(record);
  entity.hpBar = entity.getHPBar(record);

  const pathType = settings.pathType.toLowerCase();
  // Capitals don't matter, and an unknown text counts as "loop".
  entity.pathType = pathType === "pingpong" ? "pingPong" : pathType === "once" ? "once" : "loop";
  entity.setCinematicUpdateType(record);
  entity.snapToEdge = settings.snapToEdge;
  entity.measures.maxVolume = settings.maxVolume;
  entity.spawnAtPlayerX = settings.spawnAtPlayerX;
  entity.spawnAtPlayerY = settings.spawnAtPlayerY;
  entity.followPlayerX = settings.followPlayerX;
  // Without following, the entity keeps the lerp value it already had.
  if (entity.followPlayerX) entity.followPlayerXLerp = settings.followPlayerXLerp;
  entity.isGUIEntity = record.isGUIEntity;
  // Only ever sets the mark; a record without this setting doesn't clear one set before.
  if (settings.removeForSteam) entity.setRemove(true);
  entity.givePowerUp = settings.givePowerUp;
}
