import { EffectPool } from "../../gamemanager/animation/EffectPool.ts";
import { VFX } from "../../gamemanager/animation/VFX.ts";
import { type EffectOrigin, type EffectSettings, VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { AdditiveObjectManager } from "./AdditiveObjectManager.ts";

const ADDITIVE_VFX_TYPE = 423;
const POOL_SIZE = 24;

/** An effect of light: a hit, a flash, an explosion. Levels show them above everything else. */
export class AdditiveVFX extends VFX {
  static override readonly pool = new EffectPool("AdditiveVFX", POOL_SIZE, () => new AdditiveVFX());

  constructor() {
    super(SharedAssets.loadAdditiveVfxSkeletons(false), ADDITIVE_VFX_TYPE);
  }

  static createAdditiveVFX(type: number, at: EffectOrigin, settings: EffectSettings): VFX | null {
    return AdditiveVFX.pool.play(type, at, settings);
  }

  protected override getPool(): EffectPool {
    return AdditiveVFX.pool;
  }

  protected override tellEnd(caller: Entity, animation: number): void {
    caller.onAdditiveVFXComplete(this, animation);
  }

  override animationEvent(event: Readonly<AnimationEvent>): void {
    this.caller?.onAdditiveVFXEvent(this, event);
  }

  override paint(batch: Batch, camera?: Point): void {
    if (this.isGUIEntity || !this.gameSkeleton) super.paint(batch, camera);
    else AdditiveObjectManager.addSkeletonToDraw(this.gameSkeleton.skeleton);
  }
}

VFXData.registerMaker(EffectKind.additive, (data, at, settings) =>
  AdditiveVFX.createAdditiveVFX(data.skeletonAdditiveVFX, at, settings),
);
registerMapPart({ place: "effects", begin: ({ isLevel }) => isLevel && AdditiveVFX.pool.fill() });
registerStatics({
  name: "AdditiveVFX",
  phase: "level",
  place: 0,
  _deallocateStatic: () => AdditiveVFX.pool.empty(),
});
