import { Point } from "../../../gamemanager/geometry/Point.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { DamageKind } from "../DamageKind.ts";
import { findCollider, findHeight } from "../PlayerGround.ts";
import { LandMotion } from "./LandMotion.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideSettings } from "./rideSettings.ts";

/** Where a tank's tracks feel for the ground, as parts of its width and height from its middle. */
const FEELER = { aside: 0.25, down: 0.1 } as const;
/** How far down the tracks feel for the ground, and in which steps. No ground is thinner than a step. */
const DEPTH = 200;
const DEPTH_STEP = 50;
/** The share of the remaining angle that a tank leans in a step, if only its middle touches the ground. */
const LEANING = 0.4;

const feeler = new Point();

/** Drives along the ground and leans with it. */
export class TankMotion extends LandMotion {
  protected override readonly floats = false;
  /** The distance from its middle down to the ground, which no slope changes. */
  private readonly bodyHeight: number;

  constructor(ride: PlayerRide, settings: RideSettings) {
    super(ride, settings);
    const soles = ride.gameSkeleton?.skeleton.findBone("soles");
    this.bodyHeight = soles ? soles.worldY - ride.position.y : ride.getFeetOffset();
  }

  protected checkGround(): void {
    const { ride } = this;
    ride.feetOffset = this.bodyHeight;
    ride.ground.checkLanding();
    this.checkCeiling();
  }

  protected checkCeiling(): void {
    this.ride.ground.checkCeiling();
  }

  protected override rest(): void {
    this.move();
  }

  override fall(): void {
    this.keepUp();
  }

  protected override move(): void {
    const { ride, settings, wanted } = this;
    ride.ground.applyGravity();
    // It stops after a hit, and while the key of its main gun is held. Fingers fire all the time, so they don't stop
    // it.
    if (ride.isPlaying("hurt") || ride.held.has(TX4Action.JUMP)) this.letGo();
    const slope = Math.cos((ride.slopeAngle * Math.PI) / 180);
    wanted.x *= slope;
    this.drive("x", settings.speedHorizontal * slope);
    this.lean();
  }

  private lean(): void {
    const { ride } = this;
    const { slopeAngle } = ride;
    const left = this.feelGround(-1);
    const right = this.feelGround(1);
    if (left !== null && right !== null) {
      const way = 2 * FEELER.aside * ride.getCollisionWidth();
      ride.rotation = ride.facing * Utility.angleOfVector(way, right - left);
    } else if (slopeAngle !== 0) ride.rotation -= LEANING * (ride.rotation + ride.facing * slopeAngle);
  }

  /** Returns the height of the ground under one of its tracks, or null if there is none. */
  private feelGround(side: 1 | -1): number | null {
    const { ride } = this;
    const top = ride.position.y + FEELER.down * (ride.collision?.getHeight() ?? 0);
    feeler.x = ride.position.x + side * FEELER.aside * ride.getCollisionWidth();
    for (feeler.y = top; feeler.y < top + DEPTH; feeler.y += DEPTH_STEP) {
      const ground = findCollider(feeler);
      if (ground) return findHeight(ground, top);
    }
    return null;
  }

  protected override meetDeath(): void {
    this.ride.die(null, DamageKind.BLOW, true, true);
  }
}
