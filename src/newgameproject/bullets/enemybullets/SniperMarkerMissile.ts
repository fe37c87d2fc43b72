/*
 * A missile flies in a straight line to a marker, follows the marker's vertical movement and blows
 * up on reaching it. The marker comes with the shot data and belongs to the missile's flight: it
 * is removed when the missile dies, or at once if no missile could be generated. The damage is
 * handed to an explosion frame at the place of death.
 */
import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { ExplosionFrame } from "../../effects/ExplosionFrame.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData, MissileMarker } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { Side } from "../Side.ts";

/** Comes down on a marker and explodes there. */
export class SniperMarkerMissile extends Bullet {
  private static readonly blastVFX = VFXData.getVFX("air/enemyChaserImpact", EffectKind.TIMELINE_FX);

  private readonly explosionWidth = 82;
  private readonly explosionHeight = 100;
  private readonly explosionFrame = new ExplosionFrame();
  private marker: MissileMarker | null = null;
  /** The height of the marker in the last step. */
  private markerY = 0;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.marker = data.marker;
    this.markerY = data.marker?.position.y ?? 0;
    this.hitWith(this.box, "ignoreCollisions");
    if (data.marker) this.setRotation(data.marker);
  }

  private setRotation({ position }: MissileMarker): void {
    const dx = position.x - this.position.x;
    const dy = position.y - this.position.y;
    // Scales the way to the marker to the missile's speed. For dx 30, dy 40 and speed 10, the
    // distance is 50 and the velocity (6, 8). The 1 avoids a division by zero if the missile
    // starts on the marker.
    const distance = Math.hypot(dx, dy) || 1;
    this.velocity.setXY((dx / distance) * this.speed, (dy / distance) * this.speed);
    BulletUtils.lookAhead(this);
  }

  protected override updateBullet(): void {
    this.fly();
    const { marker } = this;
    if (!marker) return;
    // Most markers move with the screen, so the missile has to move along.
    this.position.y += marker.position.y - this.markerY;
    // Remembered after the shift, so that the next step adds only what the marker has moved since.
    this.markerY = marker.position.y;
    if (!this.isMarkerInRange(marker)) return;
    // Moves onto the marker first, because the explosion takes place at the missile's position.
    this.position.setXY(marker.position.x, marker.position.y);
    this.killBullet();
  }

  private isMarkerInRange({ position }: MissileMarker): boolean {
    // The range grows with the speed, since a fast missile could otherwise step over the marker
    // without coming near enough.
    return Utility.distanceBetweenPoints(this.position, position) <= this.speed;
  }

  protected override checkForTerrain(): void {}

  override killBullet(): void {
    this.impact.bang();
    super.killBullet();
  }

  protected override onBulletDie(): void {
    super.onBulletDie();
    // Needs the marker for the scale of the blast. Without one, the scale is 1.
    this.explode();
    this.marker?.setRemove(true);
  }

  private explode(): void {
    this.explosionFrame.explode({
      at: this.position,
      damage: this.damage,
      layer: "enemyExplosion",
      effect: SniperMarkerMissile.blastVFX,
      effectScale: this.marker?.explosionScale ?? 1,
      width: this.explosionWidth,
      height: this.explosionHeight,
    });
  }

  override onDestroy(): void {
    // Lets go of the marker, so that a destroyed missile no longer holds on to it.
    this.marker = null;
    super.onDestroy();
  }
}

class MarkerMissiles extends BulletKind<SniperMarkerMissile> {
  /** Removes the marker if no missile is free, or it would stay forever. */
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
  explodes: true,
  make: (kind) => new SniperMarkerMissile(kind),
});
