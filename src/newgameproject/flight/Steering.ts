import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import type { Screen } from "../../gamemanager/views/Screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { FlightOverlay } from "../screens/flight/FlightOverlay.ts";
import { flight } from "./flight.ts";

/** The plane moves twice as far as the finger or mouse, so that the hand doesn't have to cover the screen. */
const DRAG_FACTOR = 2;
const NOBODY = -1;
/** How far a finger may move and still count as a tap. */
const TAP = 8;

/** True if the flight goes on. Some overlays don't stop it. */
export const isInPlay = (screen: Screen | null): boolean =>
  !screen || (screen instanceof FlightOverlay && screen.isInPlay);

/** Returns the action that steers the plane in this direction. */
function nameWay(right: number, down: number): TX4Action {
  if (Math.abs(right) > Math.abs(down)) return right > 0 ? TX4Action.RIGHT : TX4Action.LEFT;
  return down > 0 ? TX4Action.DOWN : TX4Action.UP;
}

/**
 * Steers the plane and holds its trigger with one finger, anywhere on the screen. Fingers and keys that are held while
 * an overlay covers the flight are remembered, and work as soon as the flight begins or goes on.
 */
export class Steering {
  private moveTouchPointer = NOBODY;
  private x = 0;
  private y = 0;
  private way = 0;
  /** The keys that are held, each with the player to whom it belongs. */
  private readonly heldKeys = new Map<number, number>();

  private get isFlying(): boolean {
    // The keys move a developer's free camera instead.
    if (CameraController.freeTarget) return false;
    return isInPlay(flight.screens.currentScreen) && !flight.levelExitStarted;
  }

  /**
   * Starts to steer. `fires` is false if the finger pressed a button: then the gun stays silent, but the finger can
   * still steer.
   */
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

  /** Returns true if the press was a tap, which moved the plane hardly at all. */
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

  /** Releases all keys, because an overlay opens. */
  rest(): void {
    KeyboardController.releaseAll();
  }

  /** Presses the held keys again, because the flight goes on. */
  resume(): void {
    for (const [key, player] of this.heldKeys) KeyboardController.keyPressed(player, key);
    if (this.moveTouchPointer !== NOBODY) this.holdTrigger();
  }
}
