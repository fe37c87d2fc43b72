/*
 * A shot flies with its starting velocity until it moves downward, then jumps to the x of its
 * target and drops straight down. Gravity acts only if the shot data ask for it.
 */
import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

const FASTEST_FALL = 6;
const NOSE_DOWN = 90;

/** A shot that is thrown up and comes down above its target. */
export class RainingBullet extends Bullet {
  private targetX = 0;
  private falls = false;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.falls = data.applyGravity;
    this.maxDownwardVelocity = FASTEST_FALL;
    this.targetX = data.targetX;
  }

  protected override updateBullet(): void {
    if (this.falls) this.applyGravity();
    // Positive y points down. The block runs in each step of the fall and holds x at the value
    // stored at launch, so the shot doesn't follow a target that has moved since.
    if (this.velocity.y > 0) {
      this.velocity.x = 0;
      this.position.x = this.targetX;
      this.rotation = NOSE_DOWN;
    }
    this.fly();
  }

  /** Bursts where it leaves the area around the screen. */
  protected override checkForRemove(): void {
    if (!mapRects.update.overlaps(this.edges)) this.killBullet();
  }
}

export const rainingBullets = new BulletKind({
  name: "RainingBullet",
  typeId: 610,
  side: Side.ENEMY,
  pool: "rainingBulletPool",
  figure: "additive",
  animation: "energyBall14",
  open: ["animation", "hp", "speed"],
  make: (kind) => new RainingBullet(kind),
});
