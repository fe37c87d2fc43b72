import { Point } from "../../../gamemanager/geometry/Point.ts";
import { players } from "../../../gamemanager/map/LevelPlayers.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

const TOP = -90;
/** Degrees within which the two drift apart, and what they gain in each step. */
const WIDENING = { until: 160, by: 6 };
const HALF_ROUND = 180;

/** One of two balls of light that part, swing round in wide arcs and meet again at the target's distance. */
class MagneticBullet extends Bullet {
  private readonly centre = new Point();
  private radiusX = 0;
  private radiusY = 0;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { x, y } = this.position;
    // Degrees in a step.
    this.speed = data.movementSpeed;
    this.angle = TOP;
    this.radiusX = data.radius;
    this.radiusY = Math.hypot(data.targetX - x, data.targetY - y) / 2;
    this.centre.setXY(x, y + this.radiusY);
  }

  /** The other one of the pair. */
  turnAround(): void {
    this.speed = -this.speed;
  }

  protected override updateBullet(): void {
    const { centre, radiusX, radiusY, speed } = this;
    this.angle += speed * this.timeScale;
    centre.y += players.current?.getClimb() ?? 0;
    const angle = (this.angle * Math.PI) / 180;
    this.position.setXY(centre.x + radiusX * Math.cos(angle), centre.y + radiusY * Math.sin(angle));
    const turned = Math.abs(this.angle - TOP);
    if (turned > Math.abs(HALF_ROUND + speed)) this.killBullet();
    if (turned < WIDENING.until) this.radiusX += WIDENING.by;
  }

  protected override checkForTerrain(): void {}
}

/** They come in pairs only. */
class MagneticPairs extends BulletKind<MagneticBullet> {
  override generateBullet(data: BulletData): MagneticBullet | null {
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
  make: (kind) => new MagneticBullet(kind),
});
