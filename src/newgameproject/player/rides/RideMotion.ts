import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Player } from "../Player.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import type { RideSettings } from "./rideSettings.ts";

/** It brakes in time for the place where it is to stop: the sooner, the longer it takes to another speed. */
const BRAKE = 1.3;
/** An empty ride waits for so many seconds where everybody can reach it: above the keys, and beside the read-outs. */
const PATIENCE = 10;
const WAITS_AT = 0.6;
const ASIDE = 200;
/** Units in a step on its way there. */
const GLIDE = 6;
const ROLLS_AWAY = 2;
/** Degrees that it leans to, and how fast it has to be for that. */
const LEAN = 10;
const LEANS_FROM = 1;

/** Takes a ride where its driver leads it, and an empty one to where he can get in. */
export class RideMotion {
  private readonly patience = new Timer(PATIENCE);

  constructor(
    private readonly ride: Player,
    private readonly settings: RideSettings,
  ) {
    // Held keys lead it no quicker than it comes along: it stops where they are let go.
    ride.movement.setRunSpeed(settings.speedHorizontal, settings.speedVertical);
  }

  /** Follows the point that fingers and keys lead, as quickly as it can. */
  follow(): void {
    const { targetPoint, position, velocity, timeScale, movement } = this.ride;
    const { climb } = movement;
    movement.leadTarget();
    position.y += climb;
    const { speedHorizontal, speedVertical, originalVelXLerpSpeed: speedLerp } = this.settings;
    velocity.setXY(
      approachSpeed(velocity.x, targetPoint.x - position.x, speedHorizontal, speedLerp),
      approachSpeed(velocity.y, targetPoint.y - position.y, speedVertical, speedLerp),
    );
    position.x += velocity.x * timeScale;
    position.y += velocity.y * timeScale;
    this.updateTilt();
  }

  /** Its nose goes down on the way ahead, and up on the way back and on a climb. */
  private updateTilt(): void {
    const { ride } = this;
    const { velocity, facing } = ride;
    let tiltTarget = 0;
    if (velocity.y < -LEANS_FROM) tiltTarget = -LEAN;
    else if (velocity.y <= LEANS_FROM && Math.abs(velocity.x) > LEANS_FROM)
      tiltTarget = LEAN * facing * Math.sign(velocity.x);
    ride.rotation += this.settings.bodyRotLerpSpeed * (tiltTarget - ride.rotation);
  }

  stop(): void {
    this.ride.velocity.setZero();
    this.patience.activate();
  }

  /** Whoever has seen an empty ride come can still get in, for a while. */
  keepUp(): void {
    const { cameraRect } = CameraController;
    const { ride, patience } = this;
    this.updateTilt();
    const isInSight = Utility.entityOverlapsRect(ride, cameraRect);
    if (!isInSight && !patience.active) ride.setRemove(true);
    // Until the screen has come to it, it rests.
    if (!isInSight && ride.position.y < cameraRect.top) return;
    if (patience.update(ride.timeScale)) patience.deactivate();
    const climb = PlayerQuery.current?.getClimb() ?? 0;
    if (patience.active) this.comeWithinReach(climb);
    // Where the land stands still, old rides would pile up.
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

/** The next speed of who has so far to go. He never shoots past: that would take him out of the picture. */
function approachSpeed(speed: number, way: number, limit: number, speedLerp: number): number {
  const targetSpeed = Utility.clamp(way * speedLerp * BRAKE, -limit, limit);
  const next = speed + (targetSpeed - speed) * speedLerp;
  return next * way >= 0 && Math.abs(next) > Math.abs(way) ? way : next;
}
