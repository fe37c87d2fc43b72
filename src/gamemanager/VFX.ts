import type { Batch } from "../platform/graphics/Batch.ts";
import { PlatformService } from "../platform/PlatformService.ts";
import type { AnimationEvent } from "../skeletal/AnimationEventListener.ts";
import type { Bone } from "../skeletal/Bone.ts";
import type { SkeletonResources } from "../skeletal/SkeletonResources.ts";
import type { Entity } from "./Entity.ts";
import { GameObject } from "./GameObject.ts";
import type { Point } from "./Point.ts";
import type { RoadPlace } from "./RoadPlace.ts";

export interface EffectSettings {
  /** The object that the effect belongs to: it is told when the effect ends. */
  caller: Entity;
  /** -1 plays until somebody removes the effect. */
  loopCount?: number;
  rotation?: number;
  scale?: number;
  /** The stretch of road that the effect is seen on; the caller's unless given. */
  segment?: RoadPlace | null;
}

const VFX_TYPE = 422;

/** A short animated effect on the road: a hit, a sparkle, dust, a shield. */
export class VFX extends GameObject {
  static readonly HIT_VFX = PlatformService.getAnimID("hitTray");
  static readonly SHIELD = PlatformService.getAnimID("shield");
  static readonly MUZZLE = PlatformService.getAnimID("muzzle");
  static readonly LAND_DUST = PlatformService.getAnimID("landDust");
  static readonly MARKER = PlatformService.getAnimID("marker");
  static readonly CAR_COLLISION = PlatformService.getAnimID("carCollision");

  /** The skeleton that all effects share. Whoever loads it puts it here before the pool is made. */
  static skeletonResources: SkeletonResources | null = null;

  constructor() {
    super(VFX_TYPE);
  }

  static initVFXPool(): void {}
  static _deallocateStatic(): void {}

  /**
   * Starts an effect at a place on the road or at a bone that it then follows. None is made when all are in
   * use or when nobody could see it.
   */
  static createVFX(
    _type: number,
    _at: Bone | Readonly<{ x: number; y: number }>,
    _settings: EffectSettings,
  ): VFX | null {
    return null;
  }

  /** Steps every living effect. Call it once in each step of the race, after the karts have moved. */
  static updateEffects(): void {}

  /** Draws the effects on one stretch of road. Call it when everything else there has been drawn. */
  static paintEffects(_segment: RoadPlace, _batch: Batch): void {}

  override initialize(): void {}
  override resetGameObject(): void {}
  override update(): void {}
  override paint(_batch: Batch, _camera: Point): void {}
  override delayedUpdate(): void {}
  override animationEvent(_event: Readonly<AnimationEvent>): void {}
  override animationStateComplete(_animationId: number): void {}
  override onCollision(): boolean {
    return false;
  }
  removeVFX(): void {
    this.setRemove(true);
  }
}
