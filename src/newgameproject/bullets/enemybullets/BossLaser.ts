import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { CollisionSkeleton } from "../../../gamemanager/collisions/CollisionSkeleton.ts";
import { COLLIDER_IGNORE_BULLETS } from "../../../gamemanager/collisions/colliderRoles.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { AdditiveVFX } from "../../effects/AdditiveVFX.ts";
import { isPlayer } from "../../player/isPlayer.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { FigureShot } from "../FigureShot.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

const HP = 999;
/** How many seconds the beam gathers light before it bursts out. Its effect takes as long. */
const SECONDS_TO_GATHER = 0.8;
const LANE = PlatformService.getAnimID("bossLaserLane");
const GATHERING = VFXData.getVFX(AdditiveVFX.SCORPIO_ENERGY_STORE, EffectKind.SKELETON_ADDITIVE);
const GROUND_IMPACT = VFXData.getVFX(AdditiveVFX.KOMODO_LASER_IMPACT, EffectKind.SKELETON_ADDITIVE);

/**
 * A beam that grows out of a boss, stays for a while and shrinks back. It hurts only the player, who gets a warning:
 * light gathers where the beam will start, and a dashed line shows its lane.
 */
abstract class BossLaser extends FigureShot {
  /** By how much the beam's length changes in a step. This is also its least length. */
  private readonly alteringFactor = 0.1;
  /** The beam's full length. */
  private readonly maxScale = 3;
  protected direction: 1 | 0 | -1 = 0;
  /** The animation of the beam itself, which follows that of its lane. */
  private beam = 0;
  protected readonly waitTimer = new Timer(0);
  private readonly gatherTimer = new Timer(SECONDS_TO_GATHER);
  private moveWithBone: Bone | null = null;
  private gatheringLight: Entity | null = null;
  private groundImpact: Entity | null = null;
  private readonly outline = new CollisionSkeleton(this.figure.gameSkeleton.skeleton);

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    // The beam is painted to the right.
    this.rotation += 180;
    this.resetHP(HP);
    this.killBulletOnPlayerCollision = false;
    this.energyHit = true;
    this.direction = 0;
    this.moveWithBone = data.parentBone;
    this.scaleX = this.maxScale;
    this.hitWith(this.outline, "ignoreCollisions");
    this.beam = this.figure.currentAnimation;
    this.showAnimation(LANE);
    this.gatherTimer.activate();
    this.waitTimer.deactivate();
    this.gatheringLight = VFXData.createVFX(GATHERING, this.moveWithBone ?? this.position, { caller: this });
  }

  private burst(): void {
    this.gatherTimer.deactivate();
    this.direction = 1;
    this.scaleX = this.alteringFactor;
    this.showAnimation(this.beam);
    // Update the outline, or the ground would be searched at the end of the lane instead of the beam.
    this.outline.update();
    this.hitWith(this.outline);
    SoundRegistry.playSoundVolume(flightSounds.bigZap, this.volumeScale, false);
  }

  protected override updateBullet(): void {
    const { moveWithBone } = this;
    if (moveWithBone) this.position.setXY(moveWithBone.worldX, moveWithBone.worldY);
    if (this.gatherTimer.update(this.timeScale)) this.burst();
    if (this.waitTimer.update(this.timeScale)) {
      this.waitTimer.deactivate();
      this.direction = -1;
    }
    this.scaleX += this.alteringFactor * this.direction;
    if (this.direction > 0 && this.scaleX >= this.maxScale) this.hold();
    if (this.scaleX < this.alteringFactor) this.killBullet();
    this.figure.rootBone?.setScale(this.scaleX, this.scaleY);
  }

  protected abstract hold(): void;

  protected override checkForTerrain(): void {
    if (!this.gatherTimer.active) this.meetGround();
  }

  protected abstract meetGround(): void;

  /** Shows an effect where the beam meets the ground, and removes it otherwise. Returns true if it meets the ground. */
  protected checkGround(depth: number): boolean {
    const y = this.outline.getBottom() + depth;
    const ground = PolygonMap.currentMap?.getColliderAt(this.position.x, y) ?? null;
    const burns = ground !== null && !ground.has(COLLIDER_IGNORE_BULLETS);
    if (!burns) this.groundImpact?.setRemove(true);
    else if (!this.groundImpact) this.playImpactVFX(ground.top);
    return burns;
  }

  private playImpactVFX(y: number): void {
    const at = { x: this.position.x, y };
    this.groundImpact = this.impact.burn(at, GROUND_IMPACT);
  }

  /** Forgets effects that have ended, because they are used again elsewhere. */
  override onVFXComplete(effect: Entity): void {
    if (effect === this.gatheringLight) this.gatheringLight = null;
    if (effect === this.groundImpact) this.groundImpact = null;
  }

  override onCollision(other: GameObject): boolean {
    if (isPlayer(other) && this.canHurt(other)) this.damageObject(other);
    return false;
  }

  protected canHurt(player: GameObject): boolean {
    return player.isHittable();
  }

  protected override updateWithSimpleObject(): void {}
  protected override checkForRemove(): void {}

  override onDestroy(): void {
    this.gatheringLight?.setRemove(true);
    this.groundImpact?.setRemove(true);
    this.moveWithBone = null;
    super.onDestroy();
  }
}

const HOLD_SECONDS = 1.5;

/** Moves with a bone of its boss, and stays as long as the boss has asked for. */
class ScorpioBossLaser extends BossLaser {
  private holdTime = 0;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.holdTime = data.holdTime || HOLD_SECONDS;
  }

  protected override hold(): void {
    this.direction = 0;
    startTimer(this.waitTimer, this.holdTime);
  }

  protected override meetGround(): void {
    this.checkGround(0);
  }

  protected override canHurt(player: GameObject): boolean {
    return !player.isImmune && super.canHurt(player);
  }
}

/** How far above the ground the beam already counts as touching it. */
const NEAR_GROUND = 60;

/** Grows until it meets the ground or has its full length. */
class WallMachineBossLaser extends BossLaser {
  protected override hold(): void {
    this.direction = 0;
    startTimer(this.waitTimer, HOLD_SECONDS);
  }

  protected override meetGround(): void {
    if (this.checkGround(NEAR_GROUND) && this.direction > 0) this.hold();
  }
}

export const scorpioBossLasers = new BulletKind({
  name: "ScorpioBossLaser",
  typeId: 614,
  side: Side.ENEMY,
  pool: "scorpioLaserPool",
  figure: "additive",
  animation: "bossLaser",
  open: ["animation"],
  isAnnounced: true,
  make: (kind) => new ScorpioBossLaser(kind),
});

export const wallMachineBossLasers = new BulletKind({
  name: "WallMachineBossLaser",
  typeId: 614,
  side: Side.ENEMY,
  pool: "wallMachineLaserPool",
  figure: "additive",
  animation: "bossLaser",
  open: ["animation"],
  isAnnounced: true,
  make: (kind) => new WallMachineBossLaser(kind),
});
