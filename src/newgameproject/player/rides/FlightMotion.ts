import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import { approachPlace, RideMotion } from "./RideMotion.ts";
import type { RideSettings } from "./rideSettings.ts";

/** How many seconds an empty ride waits, at which part of the screen's height, and how far from its side. */
const PATIENCE = 10;
const WAITS_AT = 0.6;
const ASIDE = 200;
/** How fast an empty ride moves to the place where it waits, in units per step. */
const GLIDE = 6;
const ROLLS_AWAY = 2;

/**
 * Moves rides over land and sea seen from above. They follow their driver, and empty ones come to where a player can
 * board them.
 */
export class FlightMotion extends RideMotion {
  private readonly patience = new Timer(PATIENCE);

  constructor(ride: PlayerRide, settings: RideSettings) {
    super(ride, settings);
    // Held keys move the target point no faster than the ride can follow, so it stops when they are released.
    ride.movement.setRunSpeed(settings.speedHorizontal, settings.speedVertical);
    ride.movement.canStand = true;
  }

  /** Follows the target point of fingers and keys as fast as it can. */
  follow(): void {
    const { targetPoint, position, velocity, timeScale, movement } = this.ride;
    const { climb } = movement;
    movement.leadTarget();
    position.y += climb;
    const { speedHorizontal, speedVertical, originalVelXLerpSpeed: speedLerp } = this.settings;
    velocity.setXY(
      approachPlace(velocity.x, targetPoint.x - position.x, speedHorizontal, speedLerp),
      approachPlace(velocity.y, targetPoint.y - position.y, speedVertical, speedLerp),
    );
    position.x += velocity.x * timeScale;
    position.y += velocity.y * timeScale;
    this.updateTilt();
  }

  /** Does nothing, because it bursts where it is. */
  fall(): void {}

  stop(): void {
    this.ride.velocity.setZero();
    this.patience.activate();
  }

  /** Keeps an empty ride within reach for a while, so that a player who has seen it can board it. */
  keepUp(): void {
    const { cameraRect } = CameraController;
    const { ride, patience } = this;
    this.updateTilt();
    const isInSight = Utility.entityOverlapsRect(ride, cameraRect);
    if (!isInSight && !patience.active) ride.setRemove(true);
    // Until the screen reaches the ride, it stays where it is.
    if (!isInSight && ride.position.y < cameraRect.top) return;
    if (patience.update(ride.timeScale)) patience.deactivate();
    const climb = PlayerQuery.current?.getClimb() ?? 0;
    if (patience.active) this.comeWithinReach(climb);
    // Where the land stands still, old rides roll away, or they would pile up.
    else if (climb === 0) ride.position.y += ROLLS_AWAY;
  }

  private comeWithinReach(climb: number): void {
    const { cameraRect } = CameraController;
    const { position } = this.ride;
    const lowest = cameraRect.top + WAITS_AT * cameraRect.getHeight();
    if (position.y >= lowest) position.y = Math.max(lowest, position.y - GLIDE) + climb;
    const wanted = Utility.clamp(position.x, cameraRect.left + ASIDE, cameraRect.right - ASIDE);
    position.x += Utility.clamp(wanted - position.x, -GLIDE, GLIDE);
  }
}
