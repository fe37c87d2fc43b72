import type { Stage } from "../../gamemanager/animation/Stage.ts";
import { VFX } from "../../gamemanager/animation/VFX.ts";
import type { EffectOrigin, EffectSettings } from "../../gamemanager/animation/VFXData.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { AdditiveObjectManager } from "./AdditiveObjectManager.ts";

/** Effects are this much below their layer, so that they reach it before it draws. */
const JUST_BELOW = 0.5;

/** An effect that a layer of the level draws. In menus, it draws itself. */
export abstract class LayeredVFX extends VFX {
  private layer: AdditiveObjectManager | null = null;

  /** Chooses a layer by the drawing order that the effect would have by itself. */
  protected abstract chooseLayer(drawOrder: number): AdditiveObjectManager | null;

  override start(type: number, at: EffectOrigin, settings: EffectSettings, stage: Stage): void {
    super.start(type, at, settings, stage);
    const wanted = AdditiveObjectManager.managers[settings.VFXManagerIndex ?? -1];
    this.layer = this.isGUIEntity ? null : (wanted ?? this.chooseLayer(this.drawOrder));
    if (this.layer) this.drawOrder = this.layer.drawOrder - JUST_BELOW;
  }

  override paint(batch: Batch, camera?: Point): void {
    if (this.layer && this.gameSkeleton) this.layer.addSkeletonToDraw(this.gameSkeleton.skeleton);
    else super.paint(batch, camera);
  }
}
