/*
 * Passes a contact on to whatever handles it. The checks don't exclude each other: an enemy with a
 * solid body is hit by the bumper and also pushes the player out. A switch reacts only while the
 * player is hittable.
 */
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import type { Player } from "./Player.ts";

/** Handles everything that the player touches. Shots and toys do their damage themselves. */
export function touch(player: Player, other: GameObject): void {
  if (other.isEnemy) player.guns.bumper?.hit(player, other);
  if (other.isSolidBody) player.walls.pushOutOf(other);
  if (other.typeId === FlightObjectType.SWITCH && player.isHittable()) onSwitchContact(player, other);
}

function onSwitchContact(player: Player, touched: GameObject): void {
  touched.onExternalEvent(ExternalEvent.PLAYER_CONTACT, player);
  player.touchedSwitch = touched;
}
