import { Utility } from "../../../gamemanager/Utility.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideSettings } from "./rideSettings.ts";

/** How late a ride brakes before the place where it has to stop. Rides that change their speed slowly brake earlier. */
const BRAKE = 1.3;
/** How many degrees a ride leans, and the speed above which it does. */
const LEAN = 10;
const LEANS_FROM = 1;

/** Moves a ride. */
export abstract class RideMotion {
  constructor(
    protected readonly ride: PlayerRide,
    protected readonly settings: RideSettings,
  ) {}

  /** One step with a driver. */
  abstract follow(): void;
  /** One step without a driver. */
  abstract keepUp(): void;
  /** One step of a ride that has burst. */
  abstract fall(): void;
  /** Called when its driver has got out. */
  abstract stop(): void;

  /** Leads the ride by this much, for a finger. */
  lead(right: number, down: number): void {
    this.ride.movement.lead(right, down);
  }

  /** Tilts the ride: its nose goes down on the way ahead, and up on the way back and while it climbs. */
  protected updateTilt(): void {
    const { ride } = this;
    const { velocity, facing } = ride;
    let tiltTarget = 0;
    if (velocity.y < -LEANS_FROM) tiltTarget = -LEAN;
    else if (velocity.y <= LEANS_FROM && Math.abs(velocity.x) > LEANS_FROM)
      tiltTarget = LEAN * facing * Math.sign(velocity.x);
    ride.rotation += this.settings.bodyRotLerpSpeed * (tiltTarget - ride.rotation);
  }
}

/**
 * Returns the next speed on the way to a place. It never goes past the place, because that could take the ride off the
 * screen.
 */
export function approachPlace(speed: number, way: number, limit: number, speedLerp: number): number {
  const targetSpeed = Utility.clamp(way * speedLerp * BRAKE, -limit, limit);
  const next = speed + (targetSpeed - speed) * speedLerp;
  return next * way >= 0 && Math.abs(next) > Math.abs(way) ? way : next;
}
