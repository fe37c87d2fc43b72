import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { InputToGameMapper } from "../../platform/inputmapping/InputToGameMapper.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { flight } from "../flight/flight.ts";
import { DamageKind } from "./DamageKind.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import type { PlayerDrones } from "./PlayerDrones.ts";
import type { PlayerLook } from "./PlayerLook.ts";
import type { PlayerWalls } from "./PlayerWalls.ts";

/**
 * The speed of a player who is carried sideways while he is in the air, in units per step. Negative speeds go to the
 * left.
 */
export const SPEED_IN_AIR = -10.5;
/** How fast a plane flies to a goal by itself, in units per step. */
const HURRY = 18;
/** The player's middle keeps a distance from the edge of the screen: his size divided by this. */
const EDGE = 2.5;
/** Shots hit only a plane's body. Its wings and tail reach further, and the edge of the screen mustn't cut them off. */
const WINGS = 185;
const LENGTH = 150;

/** Moves the player's target point, and carries him along with a moving level. */
export class PlayerMovement {
  /** True if the player moves sideways by himself. */
  autoMoves = false;
  autoMoveSpeed = SPEED_IN_AIR;
  /** True if only players in the air are carried along. */
  autoMovesOnlyInAir = false;
  /** True if the player can be held in place, whatever directions are held. Rides can, planes can't. */
  canStand = false;
  /** The ride to which the player flies by himself, until he is steered again. */
  goal: GameObject | null = null;
  /** How far a held direction moves the player in one step, across the screen and along it. */
  private readonly runSpeed = new Point();
  private readonly outOfScreenTimer = new Timer(0);

  constructor(
    private readonly player: PlayerBody,
    private readonly look: PlayerLook,
    private readonly drones: PlayerDrones,
    private readonly walls: PlayerWalls,
  ) {
    this.setRunSpeed(player.config.runSpeed);
  }

  setRunSpeed(across: number, along = across): void {
    this.runSpeed.setXY(across, along);
  }

  /** Moves the plane to its target point in the same step. The plane also climbs with the level. */
  applyMovement(): void {
    const { targetPoint, position } = this.player;
    this.leadTarget();
    this.look.lean(targetPoint.x - position.x);
    position.setXY(targetPoint.x, targetPoint.y);
  }

  /** Moves the target point by everything that moves it in one step. */
  leadTarget(): void {
    if (!flight.levelExitStarted) {
      this.readMoveInput();
      this.approachGoal();
    }
    this.player.targetPoint.y += this.climb;
    // Do this before the walls, too. Otherwise a target far off the screen would come back into the ground below its
    // edge.
    this.keepTargetOnScreen();
    this.walls.holdTarget();
    this.keepTargetOnScreen();
  }

  /** Moves the target point as held directions say. A stick moves it as fast as it is tilted. */
  private readMoveInput(): void {
    if (this.canStand && this.player.held.has(TX4Action.STOP_PLAYER)) return;
    const { x, y } = InputToGameMapper.lean;
    if ((x || y) && !KeyboardController.locked) this.steerBy(x, y);
    else this.steerByKeys();
  }

  private steerByKeys(): void {
    const { held } = this.player;
    const right = Number(held.has(TX4Action.RIGHT)) - Number(held.has(TX4Action.LEFT));
    const down = Number(held.has(TX4Action.DOWN)) - Number(held.has(TX4Action.UP));
    // Diagonal moves are as fast as straight ones.
    const part = right && down ? Math.SQRT1_2 : 1;
    if (right || down) this.steerBy(right * part, down * part);
  }

  private steerBy(right: number, down: number): void {
    const { runSpeed } = this;
    this.goal = null;
    this.lead(right * runSpeed.x, down * runSpeed.y);
  }

  lead(right: number, down: number): void {
    const { targetPoint } = this.player;
    targetPoint.setXY(targetPoint.x + right, targetPoint.y + down);
  }

  private approachGoal(): void {
    if (this.goal?.shouldRemove()) this.goal = null;
    if (!this.goal) return;
    const { targetPoint } = this.player;
    const { x, y } = this.goal.position;
    const way = Math.hypot(x - targetPoint.x, y - targetPoint.y);
    const part = way > HURRY ? HURRY / way : 1;
    targetPoint.setXY(targetPoint.x + (x - targetPoint.x) * part, targetPoint.y + (y - targetPoint.y) * part);
  }

  /** How far the screen moves the player in this step. At the end of the land, both stop. */
  get climb(): number {
    const end = PolygonMap.currentMap?.bounds.top ?? Number.NEGATIVE_INFINITY;
    return CameraController.cameraRect.top <= end ? 0 : this.player.flyUpwardVelocity;
  }

  private keepTargetOnScreen(): void {
    const { targetPoint, animation, collision, clampToCameraX, clampToCameraY } = this.player;
    if (!animation || !collision || CameraController.cameraOverride || CameraController.freeTarget) return;
    const { left, right, top, bottom } = CameraController.cameraRect;
    const marginX = Math.max(animation.getWidth(), WINGS) / EDGE;
    const marginY = Math.max(collision.getHeight(), LENGTH) / EDGE;
    if (clampToCameraX) targetPoint.x = Utility.clamp(targetPoint.x, left + marginX, right - marginX);
    if (clampToCameraY) targetPoint.y = Utility.clamp(targetPoint.y, top + marginY, bottom - marginY);
  }

  /** Moves the player with the level. Call this before his own step. */
  moveWithLevel(): void {
    const { player, autoMoveSpeed } = this;
    if (!this.autoMoves || (this.autoMovesOnlyInAir && player.grounded)) return;
    player.position.x += autoMoveSpeed * player.timeScale;
    player.targetPoint.x += autoMoveSpeed * player.timeScale;
    this.drones.moveBy(autoMoveSpeed);
  }

  /** Kills a player who stays behind a level that moves on. */
  checkOutOfScreen(): void {
    const { player, outOfScreenTimer: timer } = this;
    const milliseconds = CameraController.getKillPlayerWhenOutOfScreen();
    const { cameraRect } = CameraController;
    const isBehind = player.right < cameraRect.left && !Utility.entityOverlapsRect(player, cameraRect);
    if (milliseconds === null || !isBehind) {
      timer.deactivate();
      return;
    }
    if (!timer.active) {
      timer.setTime(milliseconds / 1000);
      timer.activate();
    }
    if (!timer.update(1)) return;
    timer.deactivate();
    player.die(null, DamageKind.BLOW, false, false);
  }
}
