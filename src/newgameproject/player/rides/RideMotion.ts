import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Player } from "../Player.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import type { RideKind } from "./rideKinds.ts";
import type { RideSettings } from "./rideSettings.ts";
import { isAtSea } from "./waters.ts";

/** Part of the way to its new speed that a ride comes in each step. */
const EASE = 0.15;
/** It brakes in time for the place where it is to stop. */
const BRAKE = 0.2;
/** An empty ride keeps up with the screen for so many seconds, this far down, before it stays behind. */
const PATIENCE = 10;
const WAITS_AT = 0.6;
const ROLLS_AWAY = 2;

/** Takes a ride wherever it may go: a tank stays on the land, and a submarine in the sea. */
export class RideMotion {
  private readonly patience = new Timer(PATIENCE);

  constructor(
    private readonly ride: Player,
    private readonly settings: RideSettings,
    private readonly element: RideKind["element"],
  ) {
    // Held keys lead it no quicker than it comes along: it stops where they are let go.
    ride.movement.stride.x = settings.speedHorizontal;
    ride.movement.stride.y = settings.speedVertical;
  }

  /** Follows the point that fingers and keys lead, as quickly as it can. False when it can't keep up with the screen. */
  follow(): boolean {
    const { targetPoint, position, velocity, timeScale, movement } = this.ride;
    const { climb } = movement;
    movement.leadTarget();
    const { speedHorizontal, speedVertical } = this.settings;
    velocity.setXY(
      approach(velocity.x, targetPoint.x - position.x, speedHorizontal),
      approach(velocity.y, targetPoint.y - position.y, speedVertical),
    );
    const dy = velocity.y * timeScale + climb;
    return this.move(velocity.x * timeScale, dy) || dy >= 0;
  }

  stop(): void {
    this.ride.velocity.setZero();
    this.patience.activate();
  }

  /** Whoever has seen an empty ride come can still get in, for a while. */
  keepUp(): void {
    const { cameraRect } = CameraController;
    const { ride, patience } = this;
    if (!Utility.entityOverlapsRect(ride, cameraRect)) {
      if (!patience.active) ride.setRemove(true);
      return;
    }
    if (patience.update(ride.timeScale)) patience.deactivate();
    const climb = PlayerQuery.current?.getClimb() ?? 0;
    const isLow = ride.position.y > cameraRect.top + WAITS_AT * cameraRect.getHeight();
    if (patience.active && isLow) this.move(0, climb);
    // Where the land stands still, old rides would pile up.
    if (!patience.active && climb === 0) ride.position.y += ROLLS_AWAY;
  }

  /** Along a shore it goes on. False when that holds it back. */
  move(dx: number, dy: number): boolean {
    const { position, targetPoint } = this.ride;
    const { x, y } = position;
    const isFree = !this.isInElement(x, y);
    if (isFree || this.isInElement(x + dx, y)) position.x += dx;
    else targetPoint.x = x;
    if (isFree || this.isInElement(position.x, y + dy)) {
      position.y += dy;
      return true;
    }
    targetPoint.y = y;
    return false;
  }

  private isInElement(x: number, y: number): boolean {
    return !this.element || isAtSea(x, y) === (this.element === "sea");
  }
}

/** The next speed of who has so far to go. He never shoots past: that would take him out of the picture. */
function approach(speed: number, way: number, limit: number): number {
  const wanted = Utility.clamp(way * BRAKE, -limit, limit);
  const next = speed + (wanted - speed) * EASE;
  return next * way >= 0 && Math.abs(next) > Math.abs(way) ? way : next;
}
