import { COLLIDER_DEATH, COLLIDER_HURT_NO_COLLISION } from "../../../gamemanager/collisions/colliderRoles.ts";
import { findHeight, kindOf } from "../PlayerGround.ts";
import { LandMotion } from "./LandMotion.ts";

/** The distances that an aircraft keeps from the ground and from ceilings. */
const HOVERS = 10;
const HEADROOM = 5;
/** How far beside its middle an aircraft looks for ground and ceilings, as a part of half its width. */
const REACH = 0.45;
/** The gravity of an empty aircraft, which comes down slowly. */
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
    // Also look behind, because moving land may bring a wall from there.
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
