import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

/** A shell of a tank that the player drives. Its record decides what it is like. */
export class PlayerCustomBullet extends Bullet {
  private falls = false;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.falls = data.applyGravity;
    // Fast shells also fall faster.
    this.gravity *= this.speed;
    this.maxDownwardVelocity *= this.speed;
  }

  protected override updateBullet(): void {
    if (this.falls) this.applyGravity();
    this.fly();
  }
}

export const playerCustomBullets = new BulletKind({
  name: "PlayerCustomBullet",
  typeId: 117,
  side: Side.PLAYER,
  pool: "playerCustomBulletPool",
  figure: "enemyBullets",
  animation: "airStrike1.3",
  open: ["animation", "hp", "speed"],
  explodes: true,
  make: (kind) => new PlayerCustomBullet(kind),
});
