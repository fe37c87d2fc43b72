import { PlayerQuery } from "../../player/PlayerQuery.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { Side } from "../Side.ts";
import { ReturningShot } from "./ReturningShot.ts";

/** A bomb that is thrown up high from a roof and comes down at the player's feet, or on his plane. */
export class BugBossRoofBomb extends ReturningShot {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    // With a limit to its fall, the bomb would fly past the player.
    this.maxDownwardVelocity = Number.POSITIVE_INFINITY;
    const player = PlayerQuery.current?.getRandomPlayer();
    if (!player) return;
    const short = PlayerQuery.current?.isInAir() ? 0 : player.getCollisionWidth();
    this.landing.x = player.position.x - short * Math.sign(data.velocityX);
    const { landing, position, speed, gravity } = this;
    const { y } = player.position;
    this.velocity.setPoint(
      BulletUtils.getProjectileVelocityHigh(landing.x, y, position.x, position.y, speed, gravity),
    );
  }

  protected override updateBullet(): void {
    this.fly();
    this.applyGravity();
    BulletUtils.lookAhead(this);
  }
}

export const bugBossRoofBombs = new BulletKind({
  name: "BugBossRoofBomb",
  typeId: 607,
  side: Side.ENEMY,
  pool: "bugBossRoofBombPool",
  file: "EnemyBullets/WalkingBomb.csv",
  figure: "enemyBullets",
  animation: "rocket12",
  explodes: true,
  keepsToScreen: true,
  make: (kind) => new BugBossRoofBomb(kind),
});
