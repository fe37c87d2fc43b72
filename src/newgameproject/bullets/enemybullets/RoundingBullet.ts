/*
 * A shot circles a moving centre. The velocity from the base setup moves only that centre, and the
 * shot gets its place from the rotation around it, so fly isn't called here.
 */
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { Side } from "../Side.ts";

const TURN = 5;

/** Flies forward in loops, around a point that flies straight on. */
export class RoundingBullet extends Bullet {
  private readonly radius = 50;
  /** The point that it circles. */
  private readonly initial = new Point();

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { x, y } = this.position;
    // Puts the centre one radius ahead of the muzzle. From x 200, a facing of -1 gives 150.
    // Without an owner the facing counts as 1, which gives 250.
    this.initial.setXY(x + this.radius * (data.owner?.gameObject?.facing ?? 1), y);
  }

  protected override updateBullet(): void {
    const { initial } = this;
    BulletUtils.rotateAroundPoint(this, initial, this.radius, TURN);
    initial.x += this.velocity.x * this.timeScale;
    initial.y += this.velocity.y * this.timeScale;
  }
}

export const roundingBullets = new BulletKind({
  name: "RoundingBullet",
  typeId: 604,
  side: Side.ENEMY,
  pool: "roundingBulletPool",
  file: "EnemyBullets/BulletRounding.csv",
  figure: "additive",
  animation: "energyBall13",
  open: ["animation", "hp", "isDestroyable"],
  make: (kind) => new RoundingBullet(kind),
});
