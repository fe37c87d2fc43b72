import { COLLIDER_DEATH, COLLIDER_HURT_NO_COLLISION } from "../../../gamemanager/collisions/colliderRoles.ts";
import { findHeight, kindOf } from "../PlayerGround.ts";
import { LandMotion } from "./LandMotion.ts";

/** It keeps so far away from the ground and from what is above it. */
const HOVERS = 10;
const HEADROOM = 5;
/** How far beside its middle it feels for them, as a part of its half width. */
const REACH = 0.45;
/** An empty one comes down slowly. */
const EMPTY_GRAVITY = 0.05;

/** Hovers over the land. */
export class AircraftMotion extends LandMotion {
  protected override readonly wallHeights = [0, -0.55, 0.55];

  protected checkGround(): void {
    const { ride, wanted, way } = this;
    ride.feetOffset = ride.getFeetOffset();
    if (wanted.y >= 0 && way.y >= 0) this.keepAboveGround();
    const ceiling = ride.ground.checkCeiling(REACH, HEADROOM);
    if (ceiling?.has(COLLIDER_DEATH)) ride.die(null, kindOf(ceiling), true, true);
    // A land that runs past may bring one from behind.
    this.checkWall(-ride.moveDirection);
  }

  private keepAboveGround(): void {
    const { ride } = this;
    const { position, velocity, feetOffset } = ride;
    const y = position.y + feetOffset + HOVERS + velocity.y;
    const ground = ride.ground.findCollider(y, REACH);
    if (!ground) return;
    if (ground.has(COLLIDER_DEATH)) ride.die(null, kindOf(ground), true, true);
    else if (ground.has(COLLIDER_HURT_NO_COLLISION)) ride.ground.feel(ground);
    else {
      position.y = findHeight(ground, y) - feetOffset - HOVERS;
      this.stopSinking();
    }
  }

  protected override rest(): void {
    this.ride.ground.applyGravity(EMPTY_GRAVITY);
  }
}
