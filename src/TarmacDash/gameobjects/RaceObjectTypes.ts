/*
 * Tells karts from the other objects of a race by their `typeId` alone, so callers can narrow an
 * entity to a racer without loading the kart classes.
 */
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Player, Racer } from "../racers.ts";

/** The types of objects in a race, for `typeId`. */
export const RaceObjectType = {
  collectible: 0,
  player: 1,
  rival: 101,
  projectile: 361,
  hazard: 362,
  switch: 999,
} as const;

/**
 * Accepts rivals and the player, but not what they fire or drop.
 */
export function isKart(object: Entity): object is Racer {
  return isRival(object) || isPlayer(object);
}

export function isRival(object: Entity): object is Racer {
  return object.typeId === RaceObjectType.rival;
}

export function isPlayer(object: Entity): object is Player {
  return object.typeId === RaceObjectType.player;
}
