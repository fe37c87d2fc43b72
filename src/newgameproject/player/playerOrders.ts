/*
 * Translates named orders, which may carry a value, into changes of a player. The wrapper around
 * each handler settles what it receives: a yes or no, a number, a text, or just the player. Many
 * handlers only set a field that is read later, so a new order replaces the value of the last.
 */
import { amount, flag, type Orders, phrase, request } from "../../gamemanager/entity/orders.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";
import { readMovementType } from "./MovementType.ts";
import type { Player } from "./Player.ts";
import { SPEED_IN_AIR } from "./PlayerMovement.ts";

export const playerOrders = {
  autoMove: flag((player, isOn) => {
    player.movement.autoMoves = isOn;
  }),
  /** Moving land sets its speed here. */
  autoMoveSpeed: amount((player, speed) => {
    player.movement.autoMoveSpeed = speed;
    // This order and autoMoveInAir overwrite the same two fields, so the later one wins. Neither
    // turns the movement on; autoMove does that.
    player.movement.autoMovesOnlyInAir = false;
  }),
  autoMoveInAir: amount((player) => {
    player.movement.autoMoveSpeed = SPEED_IN_AIR;
    player.movement.autoMovesOnlyInAir = true;
  }),
  runSpeed: amount((player, speed) => player.movement.setRunSpeed(speed)),
  lock: flag((player, isOn) => player.lockControls(isOn)),
  facingDirection: amount((player, value) => {
    // Other numbers, such as 0, leave the player facing as before.
    if (value === 1 || value === -1) player.facing = value;
  }),
  levelClear: request((player) => {
    player.drones.rest();
    player.exitLevel();
  }),
  visible: flag((player, isOn) => {
    player.look.visibleFlag = isOn;
  }),
  blankRounds: flag((player, isOn) => {
    player.guns.hasBlankRounds = isOn;
  }),
  goToRifleSelect: request(() => {
    const isTryingGuns = GameManager.currentView?.id === ViewId.GUN_TRY;
    // The stack is popped only in this view; elsewhere the order does nothing and the way back
    // stays intact.
    if (isTryingGuns) GameGlobals.requestViewChange(ViewBackStack.pop());
  }),
  antiGravity: flag((player, isOn) => {
    player.ground.antiGravity = isOn;
  }),
  maxDownwardVelocity: amount((player, value) => {
    // -1 brings back the configured limit: with a maxVelocityY of 13, -1 gives 13 and 5 gives 5.
    player.maxDownwardVelocity = value === -1 ? player.config.maxVelocityY : value;
  }),
  flyUpwardVelocity: amount((player, value) => {
    player.flyUpwardVelocity = value;
  }),
  playerType: phrase((player, type) => player.changeType(readMovementType(player.name, type))),
  /**
   * "0.2-0.5-1" sets the speed of the player's time, that of the world's time, and the seconds that the change takes.
   */
  deltaTime: phrase((_player, scales) => {
    // Missing parts take their defaults: "0.5" slows only the player, over 0.2 seconds. The hyphen
    // is the separator, so no part can be negative.
    const [playerScale = 1, worldScale = 1, seconds = 0.2] = scales.split("-").map(readNumber);
    TimeScales.setTimeScale(playerScale, worldScale, seconds);
  }),
  defaultLook: phrase((player, look) => {
    player.defaultLook = look;
  }),
} satisfies Orders<Player>;
