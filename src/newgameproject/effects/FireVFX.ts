/*
 * Plays fire and smoke from a pool of ten effects that are used again and again. The pool is
 * filled when a level begins and emptied with the level's statics. A flame starts through the
 * static creator, finds its layer in LayeredVFX, and reports its end and its animation events to
 * the entity that called for it.
 */
import { EffectPool } from "../../gamemanager/animation/EffectPool.ts";
import type { VFX } from "../../gamemanager/animation/VFX.ts";
import type { EffectOrigin, EffectSettings } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { AdditiveObjectManager } from "./AdditiveObjectManager.ts";
import { LayeredVFX } from "./LayeredVFX.ts";

const FIRE_VFX_TYPE = 424;
const POOL_SIZE = 10;
const id = PlatformService.getAnimID;

/**
 * Flames and smoke. They are drawn right above what burns, so that the player flies above the fire of a burning toy.
 */
export class FireVFX extends LayeredVFX {
  static readonly FIRE_SMOKE_BIG = id("fireSmoke_big");
  static readonly FIRE_SMOKE_SMALL = id("fireSmoke_small");
  static readonly FIRE_BIG = id("fire_big");
  static readonly FIRE_SMALL = id("fire_small");
  static readonly FIRE_BIG_END = id("fire_big_end");
  static readonly FIRE_BIG_LOOP = id("fire_big_loop");
  static readonly FIRE_BIG_START = id("fire_big_start");
  static override readonly pool = new EffectPool("Fire VFX", POOL_SIZE, () => new FireVFX());

  constructor() {
    super(SharedAssets.loadFireSkeleton(), FIRE_VFX_TYPE);
  }

  static initFireVFXPool(): void {
    FireVFX.pool.fill();
  }

  /**
   * Returns null when the pool has none to give, as for an eleventh fire while ten burn, so
   * callers must check the result.
   */
  static createFireVFX(type: number, at: EffectOrigin, settings: EffectSettings): VFX | null {
    return FireVFX.pool.play(type, at, settings);
  }

  protected override getPool(): EffectPool {
    return FireVFX.pool;
  }

  /**
   * Takes the first layer that isn't below the effect, which relies on the managers being sorted
   * by drawing order. With layers at -1 and 1, an effect at 0 gets the one at 1. An effect at 5
   * finds none above it and falls back to the last. Without layers, null lets the effect paint
   * itself.
   */
  protected override chooseLayer(drawOrder: number): AdditiveObjectManager | null {
    const { managers } = AdditiveObjectManager;
    return managers.find((layer) => layer.drawOrder >= drawOrder) ?? managers.at(-1) ?? null;
  }

  protected override tellEnd(caller: Entity, animation: number): void {
    caller.onFireVFXComplete(this, animation);
  }

  override animationEvent(event: Readonly<AnimationEvent>): void {
    this.caller?.onFireVFXEvent(this, event);
  }
}

registerMapPart({ place: "effects", begin: ({ isLevel }) => isLevel && FireVFX.initFireVFXPool() });
registerStatics({
  name: "FireVFX",
  phase: "level",
  _deallocateStatic: () => FireVFX.pool.empty(),
});
