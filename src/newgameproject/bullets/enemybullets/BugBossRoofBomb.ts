import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import { PlayerQuery } from "../../player/PlayerQuery.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { Side } from "../Side.ts";

/** Lobbed high up from a roof, it comes down at the player's feet, or on his plane. */
export class BugBossRoofBomb extends Bullet {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    // A fall that is held back would carry it past him.
    this.maxDownwardVelocity = Number.POSITIVE_INFINITY;
    const player = PlayerQuery.current?.getMainPlayer();
    if (!player) return;
    const short = PlayerQuery.current?.isInAir() ? 0 : player.getCollisionWidth();
    const x = player.position.x - short * Math.sign(data.velocityX);
    BulletUtils.throwAt(this, x, player.position.y, this.speed, this.gravity);
  }

  protected override updateBullet(): void {
    this.fly();
    this.applyGravity();
    this.rotation = BulletUtils.getHeading(this.velocity.x, this.velocity.y);
  }

  /** It comes back from above the screen. */
  protected override checkForRemove(): void {
    if (this.position.y > mapRects.objectRemove.top) super.checkForRemove();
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
