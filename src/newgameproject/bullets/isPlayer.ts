import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { flight } from "../views/flight.ts";

/** Also true for what the player rides. */
export function isPlayer(object: Entity): boolean {
  const players = flight.playerQuery?.players ?? [];
  for (let index = 0; index < players.length; index++) if (players[index] === object) return true;
  return false;
}
