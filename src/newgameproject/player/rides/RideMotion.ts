import { Utility } from "../../../gamemanager/Utility.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideSettings } from "./rideSettings.ts";

/** It brakes in time for the place where it is to stop: the sooner, the longer it takes to another speed. */
const BRAKE = 1.3;
/** Degrees that it leans to, and how fast it has to be for that. */
const LEAN = 10;
const LEANS_FROM = 1;

/** How a ride gets about. */
export abstract class RideMotion {
  constructor(
    protected readonly ride: PlayerRide,
    protected readonly settings: RideSettings,
  ) {}

  /** One step with a driver. */
  abstract follow(): void;
  /** One step without one. */
  abstract keepUp(): void;
  /** One step of a ride that has burst. */
  abstract fall(): void;
  /** Its driver has got out. */
  abstract stop(): void;

  /** A finger leads it so far. */
  lead(right: number, down: number): void {
    this.ride.movement.lead(right, down);
  }

  /** Its nose goes down on the way ahead, and up on the way back and on a climb. */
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

/** The next speed of who has so far to go. He never shoots past: that would take him out of the picture. */
export function approachPlace(speed: number, way: number, limit: number, speedLerp: number): number {
  const targetSpeed = Utility.clamp(way * speedLerp * BRAKE, -limit, limit);
  const next = speed + (targetSpeed - speed) * speedLerp;
  return next * way >= 0 && Math.abs(next) > Math.abs(way) ? way : next;
}
