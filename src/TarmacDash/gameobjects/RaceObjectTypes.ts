import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { AICar } from "../karts/AICar.ts";
import type { Kart } from "../karts/Kart.ts";
import type { PlayerCar } from "../karts/PlayerCar.ts";
import type { RoadWeapon } from "./RoadWeapon.ts";

/** What the objects of a race are, as `typeId` says it. */
export const RaceObjectType = {
  collectible: 0,
  player: 1,
  rival: 101,
  projectile: 361,
  hazard: 362,
  switch: 999,
} as const;

// Karts make the weapons that hit them, so neither can import the classes of the other.

export function isKart(object: Entity): object is Kart {
  return isRival(object) || isPlayer(object);
}

export function isRival(object: Entity): object is AICar {
  return object.typeId === RaceObjectType.rival;
}

export function isPlayer(object: Entity): object is PlayerCar {
  return object.typeId === RaceObjectType.player;
}

export function isWeapon(object: Entity): object is RoadWeapon {
  return object.typeId === RaceObjectType.projectile || object.typeId === RaceObjectType.hazard;
}
