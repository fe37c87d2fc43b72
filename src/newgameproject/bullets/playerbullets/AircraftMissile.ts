/*
 * A missile goes through release, ignition and flight, and the end of one animation starts the
 * next. Until the flight animation shows, it only falls; then it shoots off with the velocity it
 * was given at launch. A dropped missile shows the flight animation from the start but keeps
 * falling.
 */
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { FigureShot } from "../FigureShot.ts";
import { Side } from "../Side.ts";

const id = PlatformService.getAnimID;
const RELEASE = id("airStrike1.1");
const IGNITION = id("airStrike1.2");
const FLIGHT = id("airStrike1.3");
const FOR_EVER = -1;
const NOSE_DOWN = 90;

/**
 * A missile that an aircraft lets go. It falls for a moment, ignites and shoots ahead. One that is only dropped keeps
 * falling.
 */
export class AircraftMissile extends FigureShot {
  private isMissileDrop = false;
  /** Its velocity after it has ignited. */
  private readonly thrust = new Point();

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.isMissileDrop = data.isMissileDrop;
    this.damage = this.kind.config.damage;
    // The launch velocity has to be saved before the next line clears it for the fall.
    this.thrust.setPoint(this.velocity);
    this.velocity.setXY(0, 0);
    if (this.isMissileDrop) this.rotation = NOSE_DOWN;
    this.showAnimation(this.isMissileDrop ? FLIGHT : RELEASE, this.isMissileDrop ? FOR_EVER : 1);
  }

  override animationStateComplete(animation: number): void {
    // The end of the release leads to the ignition, which plays once, and its end leads to the
    // flight.
    if (animation === IGNITION) this.showAnimation(FLIGHT);
    else this.showAnimation(IGNITION, 1);
  }

  protected override updateBullet(): void {
    const { velocity, position, timeScale, speed, isMissileDrop } = this;
    if (isMissileDrop || this.figure.currentAnimation !== FLIGHT) {
      this.applyGravity();
      // Only y changes during the fall. A dropped missile falls faster or slower with its speed:
      // at speed 8, it moves 4 times its velocity.
      position.y += velocity.y * timeScale * (isMissileDrop ? speed / 2 : 1);
    } else {
      // Replaces the velocity gathered while falling, so the missile flies on without gravity.
      velocity.setPoint(this.thrust);
      this.fly();
    }
  }
}

export const aircraftMissiles = new BulletKind({
  name: "AircraftMissile",
  typeId: 113,
  side: Side.PLAYER,
  pool: "aircraftMissilePool",
  file: "PlayerBullets/AircraftMissile.csv",
  figure: "enemyBullets",
  animation: "airStrike1.1",
  open: ["hp"],
  explodes: true,
  make: (kind) => new AircraftMissile(kind),
});
