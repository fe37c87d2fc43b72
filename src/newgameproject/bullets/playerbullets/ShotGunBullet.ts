import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { CollisionSkeleton } from "../../../gamemanager/collisions/CollisionSkeleton.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { FigureShot } from "../FigureShot.ts";
import { Side } from "../Side.ts";

/** The figure's length for each unit of range. */
const STRETCH = 3.5;
const USUAL_RANGE = 1;

/**
 * A cone that bursts out of the muzzle and moves with it. Hits don't wear it off, so it hits everything within its
 * reach.
 */
export class ShotGunBullet extends FigureShot {
  private readonly vfxData = VFXData.parse(this.kind.config.anim, EffectKind.TIMELINE_FX);
  private readonly criticalVfxData = VFXData.parse(this.kind.config.criticalAnim, EffectKind.TIMELINE_FX);
  private readonly outline = new CollisionSkeleton(this.figure.gameSkeleton.skeleton);

  protected override initializeShot(data: BulletData): void {
    this.setScaleXY((data.range || USUAL_RANGE) * STRETCH, data.scaleY);
    super.initializeShot(data);
    // The cone doesn't move, but this direction decides which walls stop it.
    this.velocity.setXY(data.velocityX, data.velocityY);
    // The cone's picture looks to the right.
    this.rotation += 180;
    this.hitWith(this.outline);
    data.player?.addChild(this);
    const effect = data.isCritical ? this.criticalVfxData : this.vfxData;
    const bone = this.figure.gameSkeleton.skeleton.findBone("vfx");
    if (effect && bone) VFXData.createVFX(effect, bone, { caller: this });
  }

  protected override updateBullet(): void {}
  protected override updateWithSimpleObject(): void {}
  protected override checkForRemove(): void {}
  protected override onDamageObject(): void {}
  override takeDamage(): void {}
  override onExternalEvent(): void {}

  override animationStateComplete(): void {
    // The shot hit nothing, so it shows an effect only if its settings name one.
    if (!this.impact.isChosen) this.impact.skip();
    this.killBullet();
  }

  override onDestroy(): void {
    this.breakFromParent();
    super.onDestroy();
  }
}

export const shotGunBullets = new BulletKind({
  name: "ShotGunBullet",
  typeId: 109,
  side: Side.PLAYER,
  pool: "shotgunBulletPool",
  file: "PlayerBullets/ShotGun.csv",
  figure: "shotGunBullets",
  animation: "shotGun",
  open: ["animation"],
  playsOnce: true,
  make: (kind) => new ShotGunBullet(kind),
});
