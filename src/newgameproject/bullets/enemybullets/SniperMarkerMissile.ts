import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { ExplosionFrame } from "../../effects/ExplosionFrame.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData, MissileMarker } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { Side } from "../Side.ts";

const BLAST = VFXData.getVFX("air/enemyChaserImpact", EffectKind.timeline);
const BLAST_AREA = { width: 82, height: 100 };

/** Comes down on a marker and explodes there. */
export class SniperMarkerMissile extends Bullet {
  private marker: MissileMarker | null = null;
  private readonly explosion = new ExplosionFrame();

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.marker = data.marker;
    this.hitWith(this.box, "ignoreCollisions");
    if (!data.marker) return;
    const dx = data.marker.position.x - this.position.x;
    const dy = data.marker.position.y - this.position.y;
    const distance = Math.hypot(dx, dy) || 1;
    this.velocity.setXY((dx / distance) * this.speed, (dy / distance) * this.speed);
    BulletUtils.lookAhead(this);
  }

  protected override updateBullet(): void {
    this.fly();
    const { marker, position, speed } = this;
    if (!marker) return;
    const { x, y } = marker.position;
    if (Math.hypot(x - position.x, y - position.y) > speed) return;
    position.setXY(x, y);
    this.killBullet();
  }

  protected override checkForTerrain(): void {}

  protected override onBulletDie(): void {
    super.onBulletDie();
    this.explosion.explode({
      at: this.position,
      damage: this.damage,
      layer: "enemyExplosion",
      effect: BLAST,
      effectScale: this.marker?.explosionScale ?? 1,
      ...BLAST_AREA,
    });
    this.marker?.setRemove(true);
  }

  override onDestroy(): void {
    this.marker = null;
    super.onDestroy();
  }
}

class MarkerMissiles extends BulletKind<SniperMarkerMissile> {
  /** A marker that no missile comes for mustn't stay. */
  override generateBullet(data: BulletData): SniperMarkerMissile | null {
    const missile = super.generateBullet(data);
    if (!missile) data.marker?.setRemove(true);
    return missile;
  }
}

export const sniperMarkerMissiles = new MarkerMissiles({
  name: "SniperMarkerMissile",
  typeId: 612,
  side: Side.ENEMY,
  pool: "sniperMarkerMissilePool",
  figure: "enemyBullets",
  animation: "airStrike2.3",
  open: ["hp", "speed"],
  keepsToScreen: true,
  make: (kind) => new SniperMarkerMissile(kind),
});
