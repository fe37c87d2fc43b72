import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Entity } from "./Entity.ts";
import { EntityMapInfo } from "./EntityMapInfo.ts";
import { level } from "./EntityWorld.ts";

export const PARACHUTE_TYPE = 354;

/** Hangs the object from a new parachute, which then carries it down. */
export function createParachute(entity: Entity): void {
  const record = entity.mapInfo;
  if (!record || !level.current) return;
  const parachuteRecord = EntityMapInfo.copyOf(record);
  parachuteRecord.name = `parachute.${PlatformService.getRandomInt(111, 555)}`;
  parachuteRecord.position.setXYZ(entity.position.x, entity.position.y, entity.drawOrder - 1);
  parachuteRecord.attributes.remove("parent");
  parachuteRecord.attributes.put("activeWithChild", entity.name);
  copyIfSet(parachuteRecord, "parachuteGravity", "gravity");
  copyIfSet(parachuteRecord, "parachuteMaxDownwardVelocity", "maxDownwardVelocity");
  record.attributes.put("parent", parachuteRecord.name);

  const parachute = level.current.createParachute(parachuteRecord);
  parachute.addChild(entity);
  // It only carries: nothing is to collide with it.
  parachute.gameObject = null;
  level.current.addEntity(parachute);
}

function copyIfSet(record: EntityMapInfo, from: string, to: string): void {
  const value = record.getNumber(from, 0);
  if (value !== 0) record.attributes.put(to, String(value));
}

export function dropPowerUp(entity: Entity): void {
  if (!level.current) return;
  const dying = entity.mapInfo ?? new EntityMapInfo();
  const record = new EntityMapInfo();
  const serial = PlatformService.getRandomInt(0, 2147483647);
  record.name = `${dying.getText("powerUpName", "PowerUpChaserGun")}.${serial}`;
  record.position.setXYZ(entity.position.x, entity.position.y, entity.position.z + 2);
  record.attributes.put("hasBox", "false");
  record.attributes.put("removeOnTimer", "true");
  record.attributes.put("isFlying", dying.getText("powerUpIsFlying", "false"));
  record.attributes.put("jumpHeight", dying.getText("powerUpJumpHeight", "12"));
  record.attributes.put("moveInScreen", dying.getText("powerUpMoveInScreen", "false"));
  level.current.addEntity(level.current.createPowerUp(record));
}
