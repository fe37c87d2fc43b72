import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import type { Screen } from "../../gamemanager/views/Screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { FlightOverlay } from "../screens/flight/FlightOverlay.ts";
import { flight } from "./flight.ts";

/** The plane goes twice as far as a finger or the mouse, so that the hand needn't cover the picture. */
const DRAG_FACTOR = 2;
const NOBODY = -1;
/** A finger never lies quite still. */
const TAP = 8;

/** Some overlays let the flight go on. */
export const isInPlay = (screen: Screen | null): boolean =>
  !screen || (screen instanceof FlightOverlay && screen.isInPlay);

/** The key that would lead the plane there. */
function nameWay(right: number, down: number): TX4Action {
  if (Math.abs(right) > Math.abs(down)) return right > 0 ? TX4Action.RIGHT : TX4Action.LEFT;
  return down > 0 ? TX4Action.DOWN : TX4Action.UP;
}

/**
 * One finger, anywhere on the screen, leads the plane and holds its trigger. It and the held keys are known while an
 * overlay lies over the flight too, so that who holds something already when the flight begins or goes on is obeyed at
 * once.
 */
export class Steering {
  private moveTouchPointer = NOBODY;
  private x = 0;
  private y = 0;
  private way = 0;
  /** With the player whose keys they are. */
  private readonly heldKeys = new Map<number, number>();

  private get isFlying(): boolean {
    // The keys lead a developer's free camera.
    if (CameraController.freeTarget) return false;
    return isInPlay(flight.screens.currentScreen) && !flight.levelExitStarted;
  }

  /** Who taps a key of the flight doesn't mean the gun; he may still go on to lead the plane. */
  pointerPressed(pointer: number, x: number, y: number, fires: boolean): void {
    if (this.moveTouchPointer !== NOBODY) return;
    this.moveTouchPointer = pointer;
    this.x = x;
    this.y = y;
    this.way = 0;
    if (fires) this.holdTrigger();
  }

  private holdTrigger(): void {
    if (this.isFlying) PlayerQuery.current?.getMainPlayer()?.holdTrigger(true);
  }

  pointerDragged(pointer: number, x: number, y: number): void {
    if (pointer !== this.moveTouchPointer) return;
    this.way += Math.abs(x - this.x) + Math.abs(y - this.y);
    const player = PlayerQuery.current?.getMainPlayer();
    if (player && this.isFlying) {
      const right = (x - this.x) * DRAG_FACTOR;
      const down = (y - this.y) * DRAG_FACTOR;
      player.lead(right, down);
      if (this.way >= TAP) {
        if (!player.held.has(TX4Action.SHOOT)) this.holdTrigger();
        player.movement.goal = null;
        flight.message?.onAction(nameWay(right, down));
      }
    }
    this.x = x;
    this.y = y;
  }

  /** Whether it was a tap, and led nobody anywhere. */
  pointerReleased(pointer: number): boolean {
    if (pointer !== this.moveTouchPointer) return false;
    this.moveTouchPointer = NOBODY;
    PlayerQuery.current?.getMainPlayer()?.holdTrigger(false);
    return this.isFlying && this.way < TAP;
  }

  keyPressed(key: number, player: number): void {
    this.heldKeys.set(key, player);
    if (this.isFlying) KeyboardController.keyPressed(player, key);
  }

  keyReleased(key: number, player: number): void {
    this.heldKeys.delete(key);
    KeyboardController.keyReleased(player, key);
  }

  /** An overlay comes: the plane lets go of everything. */
  rest(): void {
    KeyboardController.releaseAll();
  }

  /** The flight goes on. */
  resume(): void {
    for (const [key, player] of this.heldKeys) KeyboardController.keyPressed(player, key);
    if (this.moveTouchPointer !== NOBODY) this.holdTrigger();
  }
}
