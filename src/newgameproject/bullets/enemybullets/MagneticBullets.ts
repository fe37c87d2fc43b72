import { Point } from "../../../gamemanager/geometry/Point.ts";
import { players } from "../../../gamemanager/map/LevelPlayers.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

const START_ANGLE = -90;
/** Until the two balls have turned by this many degrees, they drift apart by this many units in each step. */
const WIDENING = { until: 160, by: 6 };
const HALF_ROUND = 180;

/** One of two balls of light that part, swing round in wide arcs, and meet again at the distance of the target. */
class MagneticBullets extends Bullet {
  private readonly center = new Point();
  private radiusX = 0;
  private radiusY = 0;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { x, y } = this.position;
    // In degrees per step.
    this.speed = data.movementSpeed;
    this.angle = START_ANGLE;
    this.radiusX = data.radius;
    this.radiusY = Math.hypot(data.targetX - x, data.targetY - y) / 2;
    this.center.setXY(x, y + this.radiusY);
  }

  /** Sends the second ball of a pair round the other way. */
  turnAround(): void {
    this.speed = -this.speed;
  }

  protected override updateBullet(): void {
    const { center, radiusX, radiusY, speed } = this;
    this.angle += speed * this.timeScale;
    center.y += players.current?.getClimb() ?? 0;
    const angle = (this.angle * Math.PI) / 180;
    this.position.setXY(center.x + radiusX * Math.cos(angle), center.y + radiusY * Math.sin(angle));
    const turned = Math.abs(this.angle - START_ANGLE);
    if (turned > Math.abs(HALF_ROUND + speed)) this.killBullet();
    if (turned < WIDENING.until) this.radiusX += WIDENING.by;
  }

  protected override checkForTerrain(): void {}

  override paintDebug(batch: Batch, camera: Point): void {
    super.paintDebug(batch, camera);
    const { x, y } = this.position;
    Bitmap.drawStringRedRelative(batch, String(Math.round(this.angle)), x, y, camera);
  }
}

/** Always fires two balls together. */
class MagneticPairs extends BulletKind<MagneticBullets> {
  override generateBullet(data: BulletData): MagneticBullets | null {
    if (this.freeCount === 1) return null;
    const first = super.generateBullet(data);
    if (first) super.generateBullet(data)?.turnAround();
    return first;
  }
}

export const magneticBullets = new MagneticPairs({
  name: "MagneticBullets",
  typeId: 609,
  side: Side.ENEMY,
  pool: "magneticBulletPool",
  file: "EnemyBullets/BulletMachineGun.csv",
  figure: "additive",
  animation: "aerialAi_energyBall",
  impact: "aerialAi_impact",
  open: ["isDestroyable"],
  make: (kind) => new MagneticBullets(kind),
});
