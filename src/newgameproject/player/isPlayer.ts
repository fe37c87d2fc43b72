import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Player } from "./Player.ts";
import { PlayerQuery } from "./PlayerQuery.ts";

/** True for the player, and for a ride that he drives. */
export function isPlayer(object: Entity): object is Player {
  const players = PlayerQuery.current?.players ?? [];
  for (let index = 0; index < players.length; index++) if (players[index] === object) return true;
  return false;
}
