import { EffectPool } from "../../gamemanager/animation/EffectPool.ts";
import type { VFX } from "../../gamemanager/animation/VFX.ts";
import { type EffectOrigin, type EffectSettings, VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { AdditiveObjectManager } from "./AdditiveObjectManager.ts";
import { LayeredVFX } from "./LayeredVFX.ts";

const ADDITIVE_VFX_TYPE = 423;
const POOL_SIZE = 24;
/** The layer right above the player, where the map has no layers of its own. */
const LAYER = 1;

/** An effect of light: a hit, a flash, an explosion. */
export class AdditiveVFX extends LayeredVFX {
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

  protected override chooseLayer(): AdditiveObjectManager | null {
    const { managers } = AdditiveObjectManager;
    return managers[LAYER] ?? managers[0] ?? null;
  }

  protected override tellEnd(caller: Entity, animation: number): void {
    caller.onAdditiveVFXComplete(this, animation);
  }

  override animationEvent(event: Readonly<AnimationEvent>): void {
    this.caller?.onAdditiveVFXEvent(this, event);
  }
}

VFXData.registerMaker(EffectKind.SKELETON_ADDITIVE, (data, at, settings) =>
  AdditiveVFX.createAdditiveVFX(data.skeletonAdditiveVFX, at, settings),
);
registerMapPart({ place: "effects", begin: ({ isLevel }) => isLevel && AdditiveVFX.pool.fill() });
registerStatics({
  name: "AdditiveVFX",
  phase: "level",
  place: 0,
  _deallocateStatic: () => AdditiveVFX.pool.empty(),
});
