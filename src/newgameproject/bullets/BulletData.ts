import type { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Shooter } from "./Shooter.ts";
import type { BulletTrailMetaData } from "./trails/BulletTrailMetaData.ts";

/** The numbers that differ from shot to shot. */
interface ShotPlace {
  readonly x: number;
  readonly y: number;
  readonly velocityX: number;
  readonly velocityY: number;
  readonly scale?: number;
  readonly rotation?: number;
  readonly damage?: number;
  readonly drawOrder?: number;
}

/** The mark on which a missile comes down. */
export interface MissileMarker extends Entity {
  /** How large the missile's explosion is drawn. */
  readonly explosionScale: number;
}

/**
 * Describes one shot. Each shooter owns a record, fills it before a shot and hands it to the shot's kind. Values that
 * aren't set again stay as they were. Each kind reads the values that it can use; 0 leaves a value to the kind.
 */
export class BulletData {
  owner: Entity | null = null;
  /** The player who fires the shot, or at whom it aims. */
  player: Shooter | null = null;
  /** Tells whose shot it is, for kinds that both sides fire. */
  isPlayerBullet = false;
  /** False for shots of the player's helpers, which don't count for his accuracy. */
  isAimedByPlayer = true;

  positionX = 0;
  positionY = 0;
  /** In degrees: 0 looks to the left, 90 down. A moving shot always looks where it flies. */
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  drawOrder = 0;
  /** A direction of length 1, unless the kind says otherwise. */
  velocityX = 0;
  velocityY = 0;
  movementSpeed = 0;
  applyGravity = false;
  gravityOverride = 0;

  damage = 1;
  /** How many points the shot can deal or take before it is gone. */
  maxHP = 0;
  isCritical = false;
  /** True if only critical shots can harm it. */
  takeCritDmgOnly = false;
  /** True if the player can shoot it down. Null leaves it to the kind. */
  isDestroyable: boolean | null = null;
  killBulletOnPlayerCollision = true;
  /** True if its hits give an electric shock. */
  energyHit = false;
  /** In seconds; a negative time means no limit. */
  bulletLifeTime = -1;

  animationState = 0;
  criticalAnimationState = 0;
  /** True if the shot is drawn as light. */
  isAdditiveAnim = false;
  /** Ribbons behind the shot, or null for those of its look. */
  trails: readonly BulletTrailMetaData[] | null = null;
  /** True if the picture is flipped when the shot turns round, so that its belly stays down. */
  useFlipY = false;
  impactVFX = 0;
  criticalImpactVFX = 0;
  impactVfxData: VFXData | null = null;
  criticalImpactVfxData: VFXData | null = null;
  waterImpactVfxData: VFXData | null = null;
  waterCriticalImpactVfxData: VFXData | null = null;
  muzzleVfxData: VFXData | null = null;
  /** One of these sounds plays where the shot ends. */
  explosionSound: readonly number[] = [];
  camShakeTimeMS = 0;
  camShakeForce = 0;
  /** One of these camera shakes is chosen at random when the shot hits. */
  impactCamShakeAnim: readonly number[] = [];

  isChaser = false;
  /** In seconds; 0 chases forever. */
  chasingTimer = 0;
  /** How long and how fast a chaser is pushed out of the muzzle before it turns. */
  initialForceTimeInMilli = 0;
  initialForceSpeed = 0;
  targetX = 0;
  targetY = 0;
  marker: MissileMarker | null = null;

  /** The bone at which the shot stays. */
  parentBone: Bone | null = null;
  inheritRotationFromParentBone = false;

  /** How far a shotgun's blast reaches, as a factor. */
  range = 0;
  radius = 0;
  startAngle = 0;
  /** The point that a hammer circles. */
  centerPosition: Point | null = null;
  isHeavyBullet = false;
  max_num_collisions = 0;
  /** True for the beam of a thunder gun. */
  isThunder = false;
  /** True for a missile that only falls and never ignites. */
  isMissileDrop = false;
  /** True aims at the player's head, false at his feet. */
  targetHead = false;
  /** How many seconds a beam stays at its full length. */
  holdTime = 0;

  setBulletdata(place: ShotPlace): void {
    const { x, y, velocityX, velocityY, scale = 1, rotation = 0 } = place;
    this.positionX = x;
    this.positionY = y;
    this.velocityX = velocityX;
    this.velocityY = velocityY;
    this.scaleX = scale;
    this.scaleY = scale;
    this.rotation = rotation;
    this.damage = place.damage ?? this.damage;
    this.drawOrder = place.drawOrder ?? this.drawOrder;
  }
}
