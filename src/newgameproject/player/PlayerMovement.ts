import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import { flight } from "../views/flight.ts";
import { DamageKind } from "./DamageKind.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import type { PlayerDrones } from "./PlayerDrones.ts";
import type { PlayerLook } from "./PlayerLook.ts";

/** How far a held direction carries the plane in one step. */
const KEY_SPEED = 12;
/** Part of the plane's size that may hang over the edge of the screen. */
const EDGE = 2.5;

/** Leads a player's target point, and takes him along with a level that runs past. */
export class PlayerMovement {
  /** Moves by itself at this speed: always, or only in the air. */
  autoMove: { readonly speed: number; readonly onlyInAir: boolean } | null = null;
  private readonly outOfScreenTimer = new Timer(0);

  constructor(
    private readonly player: PlayerBody,
    private readonly look: PlayerLook,
    private readonly drones: PlayerDrones,
  ) {}

  /** The plane is where its target point is, in the same step, and climbs with the level. */
  fly(): void {
    const { targetPoint, position } = this.player;
    this.steerByKeys();
    targetPoint.y += this.climb;
    this.keepTargetOnScreen();
    this.look.lean(targetPoint.x - position.x);
    position.setXY(targetPoint.x, targetPoint.y);
  }

  /** Held directions move the same point as a finger. */
  steerByKeys(): void {
    const { held, targetPoint } = this.player;
    if (flight.levelExitStarted) return;
    const right = Number(held.has(TX4Action.RIGHT)) - Number(held.has(TX4Action.LEFT));
    const down = Number(held.has(TX4Action.DOWN)) - Number(held.has(TX4Action.UP));
    // As quick aslant as straight ahead.
    const speed = right && down ? KEY_SPEED * Math.SQRT1_2 : KEY_SPEED;
    targetPoint.x += right * speed;
    targetPoint.y += down * speed;
  }

  /** How far the screen carries the player along in this step. At the end of the land both stand still. */
  get climb(): number {
    const end = PolygonMap.currentMap?.bounds.top ?? Number.NEGATIVE_INFINITY;
    return CameraController.cameraRect.top <= end ? 0 : this.player.flyUpwardVelocity;
  }

  keepTargetOnScreen(): void {
    const { targetPoint, animation, collision, clampToCameraX, clampToCameraY } = this.player;
    if (!animation || !collision || CameraController.cameraOverride || CameraController.freeTarget) return;
    const { left, right, top, bottom } = CameraController.cameraRect;
    const marginX = animation.getWidth() / EDGE;
    const marginY = collision.getHeight() / EDGE;
    if (clampToCameraX) targetPoint.x = Utility.clamp(targetPoint.x, left + marginX, right - marginX);
    if (clampToCameraY) targetPoint.y = Utility.clamp(targetPoint.y, top + marginY, bottom - marginY);
  }

  /** Before the player's own step. */
  moveWithLevel(): void {
    const { player, autoMove } = this;
    const { position, timeScale, grounded } = player;
    if (autoMove && !(autoMove.onlyInAir && grounded)) {
      position.x += autoMove.speed * timeScale;
      player.targetPoint.x += autoMove.speed * timeScale;
      this.drones.moveBy(autoMove.speed);
    }
    const world = SimpleObject.current;
    if (!world || !grounded || player.onSupport || player.movementType === "air") return;
    position.x -= world.velocity.x * timeScale;
    position.y -= world.velocity.y * timeScale;
  }

  /** A level that runs on leaves nobody behind. */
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
