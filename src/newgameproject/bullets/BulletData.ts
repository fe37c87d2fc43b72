import type { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Shooter } from "./Shooter.ts";
import type { BulletTrailMetaData } from "./trails/BulletTrailMetaData.ts";

/** The numbers that change from shot to shot. */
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

/** What a missile flies to. */
export interface MissileMarker extends Entity {
  /** How large the missile's explosion is drawn. */
  readonly explosionScale: number;
}

/**
 * Describes one shot. Whoever fires owns one record, fills it before each shot and hands it to the shot's kind; what he
 * doesn't set stays as it was. Each kind reads what it can use; 0 leaves a value to the kind.
 */
export class BulletData {
  owner: Entity | null = null;
  /** The player whose shot it is, or at whom it aims. */
  player: Shooter | null = null;
  /** For kinds that both sides fire. */
  isPlayerBullet = false;
  /** Off for the shots of his helpers: how well he aims doesn't depend on them. */
  isAimedByPlayer = true;

  positionX = 0;
  positionY = 0;
  /** 0 looks to the left, 90 down. A shot that flies looks where it flies. */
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
  /** How much the shot can deal or take before it is gone. */
  maxHP = 0;
  isCritical = false;
  /** Nothing but a critical shot harms it. */
  takeCritDmgOnly = false;
  /** Whether the player can shoot it down; null leaves it to the kind. */
  isDestroyable: boolean | null = null;
  killBulletOnPlayerCollision = true;
  /** Its hits sting like current. */
  energyHit = false;
  /** Seconds; negative for no limit. */
  bulletLifeTime = -1;

  animationState = 0;
  criticalAnimationState = 0;
  /** A shot of light. */
  isAdditiveAnim = false;
  /** Ribbons behind the shot; null for those that belong to its look. */
  trails: readonly BulletTrailMetaData[] | null = null;
  /** The same side of the shot is up, wherever it flies. */
  useFlipY = false;
  impactVFX = 0;
  criticalImpactVFX = 0;
  impactVfxData: VFXData | null = null;
  criticalImpactVfxData: VFXData | null = null;
  waterImpactVfxData: VFXData | null = null;
  waterCriticalImpactVfxData: VFXData | null = null;
  muzzleVfxData: VFXData | null = null;
  /** One of these sounds where the shot ends. */
  explosionSound: readonly number[] = [];
  camShakeTimeMS = 0;
  camShakeForce = 0;
  /** One of these shakes of the camera, drawn at random. */
  impactCamShakeAnim: readonly number[] = [];

  isChaser = false;
  /** Seconds; 0 chases for ever. */
  chasingTimer = 0;
  /** The push that a chaser begins with. */
  initialForceTimeInMilli = 0;
  initialForceSpeed = 0;
  targetX = 0;
  targetY = 0;
  marker: MissileMarker | null = null;

  /** The shot stays at this bone. */
  parentBone: Bone | null = null;
  inheritRotationFromParentBone = false;

  /** Of a shotgun's blast. */
  range = 0;
  radius = 0;
  startAngle = 0;
  /** What a hammer circles. */
  centerPosition: Point | null = null;
  isHeavyBullet = false;
  max_num_collisions = 0;
  /** The beam of a thunder gun. */
  isThunder = false;
  /** A missile that falls, and never lights up. */
  isMissileDrop = false;
  /** Aims at the player's head, or else at his feet. */
  targetHead = false;
  /** Seconds that a beam stays at its full length. */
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
