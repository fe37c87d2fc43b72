import type { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Player } from "../player/Player.ts";

/** The numbers that change from shot to shot. */
export interface ShotPlace {
  readonly x: number;
  readonly y: number;
  readonly velocityX: number;
  readonly velocityY: number;
  readonly scale?: number;
  readonly rotation?: number;
  readonly damage?: number;
  readonly drawOrder?: number;
}

/**
 * Describes one shot. Whoever fires owns one record, fills it before each shot and hands it to the shot's kind; what he
 * doesn't set stays as it was.
 */
export class BulletData {
  owner: Entity | null = null;
  /** The player whose shot it is, or at whom it aims. */
  player: Player | null = null;
  /** For kinds that both sides fire. */
  isPlayerBullet = false;

  positionX = 0;
  positionY = 0;
  rotation = 0;
  scaleX = 0;
  scaleY = 0;
  drawOrder = 0;
  /** Multiplied by `movementSpeed`, where the kind has one. */
  velocityX = 0;
  velocityY = 0;
  movementSpeed = 0;
  applyGravity = false;
  /** 0 leaves it to the kind. */
  gravityOverride = 0;

  damage = 0;
  /** How much the shot can deal or take before it is gone. */
  maxHP = 0;
  isCritical = false;
  /** Nothing but a critical shot harms it. */
  takeCritDmgOnly = false;
  /** Whether the player can shoot it down; null keeps what the shot had before. */
  isDestroyable: boolean | null = null;
  killBulletOnPlayerCollision = true;
  /** Seconds; negative for no limit. */
  bulletLifeTime = -1;

  animationState = 0;
  criticalAnimationState = 0;
  /** A shot of light. */
  isAdditiveAnim = false;
  useFlipY = false;
  impactVFX = 0;
  criticalImpactVFX = 0;
  impactVfxData: VFXData | null = null;
  criticalImpactVfxData: VFXData | null = null;
  waterImpactVfxData: VFXData | null = null;
  waterCriticalImpactVfxData: VFXData | null = null;
  muzzleVfxData: VFXData | null = null;
  explosionSound: readonly number[] = [];
  camShakeTimeMS = 0;
  camShakeForce = 0;
  /** One of these shakes of the camera, drawn at random. */
  impactCamShakeAnim: readonly number[] = [];

  isChaser = false;
  /** Seconds; 0 chases for ever. */
  chasingTimer = 0;
  moveStrightTimer = 0;
  /** The push that a chaser begins with; 0 leaves it to the kind. */
  initialForceTimeInMilli = 0;
  initialForceSpeed = 0;
  targetX = 0;
  targetY = 0;

  /** The shot stays at this bone. */
  parentBone: Bone | null = null;
  inheritRotationFromParentBone = false;

  range = 0;
  radius = 0;
  startAngle = 0;
  centerPosition: Point | null = null;
  isHeavyBullet = false;
  max_num_collisions = 0;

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
