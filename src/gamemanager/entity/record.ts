import type { Entity } from "./Entity.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";

/** Makes an object what its description says. */
export function readRecord(entity: Entity, record: EntityMapInfo): void {
  entity.mapInfo = record;
  entity.name = record.name;
  entity.position.setPoint(record.position);
  entity.drawOrder = makeDrawOrder(record.position.z, entity.uniqueId);
  entity.rotation = record.rotation.z;
  entity.setScaleXY(record.scale.x, record.getNumber("steamScaleY", record.scale.y));
  entity.setTintColor(record);
  entity.readParentName(record);
  entity.hpBar = entity.getHPBar(record);

  entity.snapToEdge = record.has("snapToEdge");
  const pathType = record.getText("pathType", "loop");
  entity.pathType = pathType === "pingPong" || pathType === "once" ? pathType : "loop";
  entity.maxVolume = record.getNumber("maxVolume", entity.maxVolume);
  entity.setCinematicUpdateType(record);

  entity.spawnAtPlayerX = record.isTrue("spawnAtPlayerX");
  entity.spawnAtPlayerY = record.isTrue("spawnAtPlayerY");
  entity.followPlayerX = record.isTrue("followPlayerX");
  if (entity.followPlayerX) entity.followPlayerXLerp = record.getNumber("followPlayerXLerp", 0.5);
  entity.isGUIEntity = record.isGUIEntity;
  if (record.has("removeForSteam")) entity.setRemove(true);
  entity.givePowerUp = record.has("givePowerUp");
}

/** Objects at one depth keep an order among themselves: the id follows the point. */
function makeDrawOrder(z: number, id: number): number {
  return Number(`${Math.trunc(z)}.${id}`);
}
