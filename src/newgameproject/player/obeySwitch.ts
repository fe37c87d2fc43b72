/*
 * Applies a named order and its value to a player. Numbers go through the table of orders, while
 * strings are matched against a few names of their own, so a name works only with the type of
 * value its branch expects; blankRounds takes both. Orders that turn something on or off treat
 * exactly 1 as on and any other number as off.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";
import { readMovementType } from "./MovementType.ts";
import type { Player } from "./Player.ts";
import { SPEED_IN_AIR } from "./PlayerMovement.ts";

type Order = (player: Player, value: number) => void;

/** What switches can do to a player, with a number. */
const orders: Readonly<Record<string, Order>> = {
  autoMove: (player, value) => {
    player.movement.autoMoves = value === 1;
  },
  /** The land says how fast it runs. */
  autoMoveSpeed: (player, value) => {
    player.movement.autoMoveSpeed = value;
  },
  // The value is ignored, so even 0 sets the speed.
  autoMoveInAir: (player) => {
    player.movement.autoMoveSpeed = SPEED_IN_AIR;
  },
  runSpeed: (player, value) => player.movement.setRunSpeed(value),
  lock: (player, value) => player.lockControls(value === 1),
  facingDirection: (player, value) => {
    // Aiming compares the facing with 1 and takes anything else as left, so a number such as 0
    // must not get in.
    if (value === 1 || value === -1) player.facing = value;
  },
  levelClear: (player, value) => {
    // Other values do nothing, so an exit can't be called back.
    if (value !== 1) return;
    player.drones.rest();
    player.exitLevel();
  },
  visible: (player, value) => {
    player.look.visibleFlag = value === 1;
  },
  blankRounds: (player, value) => {
    player.guns.hasBlankRounds = value === 1;
  },
  goToRifleSelect: (_player, value) => {
    const isTryingGuns = GameManager.currentView?.id === ViewId.GUN_TRY;
    // The view is popped only if both conditions hold, which leaves the back stack intact
    // elsewhere.
    if (value === 1 && isTryingGuns) GameGlobals.requestViewChange(ViewBackStack.pop());
  },
  antiGravity: (player, value) => {
    player.ground.antiGravity = value === 1;
  },
  maxDownwardVelocity: (player, value) => {
    // Here -1 restores the limit from the player's config.
    player.maxDownwardVelocity = value === -1 ? player.config.maxVelocityY : value;
  },
  flyUpwardVelocity: (player, value) => {
    player.flyUpwardVelocity = value;
  },
};

/** Orders that a player doesn't know change nothing. */
export function obeySwitch(player: Player, attribute: string, value: number | string): void {
  if (typeof value === "number") orders[attribute]?.(player, value);
  else if (attribute === "playerType") player.changeType(readMovementType(player.name, value));
  else if (attribute === "deltaTime") slowDown(value);
  else if (attribute === "defaultLook") player.defaultLook = value;
  else if (attribute === "blankRounds") player.guns.hasBlankRounds = value === "true";
}

/** "0.2-0.5-1": the player's time, the world's, and the seconds until they run like that. */
function slowDown(value: string): void {
  // Missing parts get the defaults: "0.5" slows only the player, within 0.2 seconds. Each dash
  // separates, so no part can be negative.
  const [playerScale = 1, worldScale = 1, seconds = 0.2] = value.split("-").map(readNumber);
  TimeScales.setTimeScale(playerScale, worldScale, seconds);
}
