import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Player } from "./Player.ts";

const SWITCH_TYPE = 9992;
const TOUCHED_BY_PLAYER = 603;

/** What a player does with whatever he touches. Shots and toys do their damage by themselves. */
export function touch(player: Player, other: GameObject): void {
  if (other.isEnemy) player.guns.bumper?.hit(player, other);
  if (other.isSolidBody) player.walls.pushOutOf(other);
  if (other.typeId === SWITCH_TYPE && player.isHittable()) other.onExternalEvent(TOUCHED_BY_PLAYER, player);
}
