/*
 * An enemy bomb takes its starting fall speed from the shot data, then gathers gravity and moves
 * in each step.
 */
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

/** Falls straight down. */
export class HelicopterBombBullet extends Bullet {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    // Comes after the base setup so that it replaces the velocity left there. With x at 0, the
    // bomb drops without sideways drift.
    this.velocity.setXY(0, data.velocityY);
  }

  protected override updateBullet(): void {
    this.applyGravity();
    this.fly();
  }
}

export const helicopterBombBullets = new BulletKind({
  name: "HelicopterBombBullet",
  typeId: 603,
  side: Side.ENEMY,
  pool: "helicopterBulletPool",
  file: "EnemyBullets/BulletHelicopterBomb.csv",
  figure: "enemyBullets",
  animation: "rocket12",
  open: ["animation"],
  explodes: true,
  make: (kind) => new HelicopterBombBullet(kind),
});
