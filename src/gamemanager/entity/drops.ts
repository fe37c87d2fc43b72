/*
 * Creates what accompanies an object in a level: a parachute that carries it, and a power-up that
 * it leaves behind. Both are described by an `EntityMapInfo` built here, with choices read from
 * the object's own record through `dropSettings`. A power-up takes two steps: `makePowerUpDrop`
 * builds it without placing it, and `dropPowerUp` later puts the one stored in `droppedPowerUp`
 * into the level.
 */
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Entity } from "./Entity.ts";
import { EntityMapInfo } from "./EntityMapInfo.ts";
import { level } from "./EntityWorld.ts";

/** Settings for the parachute that brings an object, and for the power-up that the object leaves behind. */
export const dropSettings = new Settings({
  parachuteGravity: optional(float, 0),
  parachuteMaxDownwardVelocity: optional(float, 0),
  powerUpName: optional(text, "PowerUpChaserGun"),
  powerUpIsFlying: optional(text, "false"),
  powerUpJumpHeight: optional(text, "12"),
  powerUpMoveInScreen: optional(text, "false"),
});

/** Attaches the object to a new parachute, which carries it down. */
export function createParachute(entity: Entity): void {
  const record = entity.mapInfo;
  if (!record || !level.current) return;
  const parachuteRecord = EntityMapInfo.copyOf(record);
  parachuteRecord.name = `parachute.${PlatformService.getRandomInt(111, 555)}`;
  // The depth is one less than the object's draw order, for example 19 for an object at 20.
  parachuteRecord.position.setXYZ(entity.position.x, entity.position.y, entity.drawOrder - 1);
  // The copy also holds the object's own "parent", which would otherwise tie the parachute to that
  // parent.
  parachuteRecord.attributes.remove("parent");
  parachuteRecord.attributes.put("activeWithChild", entity.name);
  const { parachuteGravity, parachuteMaxDownwardVelocity } = record.read(dropSettings);
  // Zero is the default and counts as not set, so the attribute then stays as it was copied.
  if (parachuteGravity) parachuteRecord.attributes.put("gravity", String(parachuteGravity));
  if (parachuteMaxDownwardVelocity)
    parachuteRecord.attributes.put("maxDownwardVelocity", String(parachuteMaxDownwardVelocity));
  // This goes into the object's own record, so that it names the same parent as `addChild` sets
  // below.
  record.attributes.put("parent", parachuteRecord.name);

  const parachute = level.current.createParachute(parachuteRecord);
  if (!parachute) return;
  parachute.addChild(entity);
  // The parachute only carries, so it takes no part in collisions.
  parachute.gameObject = null;
  level.current.addEntity(parachute);
}

/** Makes the power-up that the object will leave behind. */
export function makePowerUpDrop(entity: Entity): Entity | null {
  // An object without a record gets the defaults, such as a jump height of "12".
  const dropped = (entity.mapInfo ?? new EntityMapInfo()).read(dropSettings);
  const record = new EntityMapInfo();
  record.name = `${dropped.powerUpName}.${entity.name}`;
  record.attributes.put("hasBox", "false");
  record.attributes.put("removeOnTimer", "true");
  record.attributes.put("isFlying", dropped.powerUpIsFlying);
  record.attributes.put("jumpHeight", dropped.powerUpJumpHeight);
  record.attributes.put("moveInScreen", dropped.powerUpMoveInScreen);
  return level.current?.createPowerUp(record) ?? null;
}

export function dropPowerUp({ droppedPowerUp: drop, position }: Entity): void {
  if (!drop) return;
  drop.position.setXYZ(position.x, position.y, position.z + 2);
  // For an object at z = 10.5, the drop gets z = 12.5 and the draw order 12.
  drop.drawOrder = Math.trunc(drop.position.z);
  drop.comeBack();
  level.current?.addEntity(drop);
}
