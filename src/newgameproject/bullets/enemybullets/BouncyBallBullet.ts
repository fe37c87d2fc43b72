import {
  COLLIDER_IGNORE_BULLETS,
  COLLIDER_IGNORE_ENEMY_BULLETS,
} from "../../../gamemanager/collisions/colliderRoles.ts";
import { GameObjectPhysics } from "../../../gamemanager/map/GameObjectPhysics.ts";
import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

const FIRST_HOP = -6;
/** By how much the leaps differ in speed. */
const LEAP_SPREAD = 10;
/** How many tenths of its speed an enemy's ball gets: the least and the most. */
const TENTHS = [5, 10] as const;

/** A spiked ball that leaps along the ground, high over the heads of all figures. */
export class BouncyBallBullet extends Bullet {
  private readonly physics = new GameObjectPhysics(this);
  private direction = 0;
  private movemetSpeedOnStart = 0;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const isOurs = this.side === Side.PLAYER;
    this.rotation = 0;
    this.facing = 0;
    this.physics.gravity = this.gravity;
    this.direction = Math.round(data.velocityX);
    this.movemetSpeedOnStart = isOurs
      ? this.speed
      : (this.speed * PlatformService.getRandomInt(...TENTHS)) / 10;
    this.velocity.setXY(data.velocityX * 1.5 * this.speed, FIRST_HOP);
  }

  protected override updateBullet(): void {
    const { physics, velocity, position, timeScale, maxDownwardVelocity } = this;
    physics.checkWallAhead();
    physics.applyGravity();
    if (velocity.y > maxDownwardVelocity / 2)
      physics.snapToGroundWithSlope(COLLIDER_IGNORE_BULLETS | COLLIDER_IGNORE_ENEMY_BULLETS);
    if (physics.isWayFree) {
      if (this.grounded) this.leap();
      position.x += velocity.x * timeScale;
    } else if (physics.canMoveOn()) this.killBullet();
    // The ball falls down at the wall. Otherwise it would fly back into the wall in every second step.
    else velocity.x = 0;
  }

  private leap(): void {
    const { maxDownwardVelocity, movemetSpeedOnStart, direction } = this;
    const height = Math.trunc(maxDownwardVelocity);
    this.velocity.setXY(
      movemetSpeedOnStart * movemetSpeedOnStart * direction,
      -PlatformService.getRandomInt(height, height + LEAP_SPREAD),
    );
    this.position.y += this.velocity.y * this.timeScale;
    this.grounded = false;
  }

  protected override checkForTerrain(): void {}

  /** A player's ball may leap over the upper edge of the screen and come down again. */
  protected override checkForRemove(): void {
    if (this.side === Side.ENEMY || this.position.y > mapRects.bulletRemove.top) super.checkForRemove();
  }
}

export const bouncyBallBullets = new BulletKind({
  name: "BouncyBallBullet",
  typeId: 606,
  side: Side.ENEMY,
  pool: "bouncyBallBulletPool",
  file: "EnemyBullets/BulletBouncyBall.csv",
  figure: "enemyBullets",
  animation: "spikyBall",
  open: ["animation", "hp", "speed"],
  make: (kind) => new BouncyBallBullet(kind),
});
