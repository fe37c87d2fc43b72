import { attempt } from "../../platform/attempt.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { Bone } from "../../skeletal/Bone.ts";
import type { Entity } from "../entity/Entity.ts";
import { level } from "../entity/EntityWorld.ts";
import { Utility } from "../Utility.ts";
import type { Stage } from "./Stage.ts";
import type { VFX } from "./VFX.ts";
import type { EffectOrigin, EffectSettings } from "./VFXData.ts";

const ENDLESS = -1;

/** Effects that share a figure: those that play now, and those that are free. */
export class EffectPool {
  readonly living: VFX[] = [];
  private readonly free: VFX[] = [];
  private readonly emptyMessage: string;

  constructor(
    private readonly name: string,
    private readonly size: number,
    private readonly make: () => VFX,
  ) {
    this.emptyMessage = `${name} Pool is Empty`;
  }

  /** Makes all effects together with the level, so that none has to be made while it runs. */
  fill(): void {
    this.empty();
    attempt(`${this.name}->fill`, () => {
      for (let made = 0; made < this.size; made++) this.free.push(this.make());
    });
  }

  empty(): void {
    for (const effect of this.living) this.free.push(effect);
    this.living.length = 0;
    for (const effect of this.free) effect._deallocateClass();
    this.free.length = 0;
  }

  /** Starts an effect. Returns null if all are in use, or if the player couldn't see it. */
  play(animation: number, at: EffectOrigin, settings: EffectSettings): VFX | null {
    const { caller, loopCount } = settings;
    const { stage } = caller;
    if (!stage || !isWorthShowing(stage, at, caller, loopCount === ENDLESS)) return null;
    const effect = this.free.shift();
    if (!effect) {
      Debug.log(this.emptyMessage, LogTag.WARNING);
      return null;
    }
    this.living.push(effect);
    effect.start(animation, at, settings, stage);
    level.current?.addEntity(effect);
    return effect;
  }

  release(effect: VFX): void {
    Utility.removeFrom(this.living, effect);
    this.free.push(effect);
  }
}

/**
 * True if the player could see the effect. An endless one may wait for the camera, but a short one would be over by
 * then. Menus draw their objects wherever the camera is.
 */
function isWorthShowing(
  stage: Stage,
  at: EffectOrigin,
  { isGUIEntity }: Entity,
  isEndless: boolean,
): boolean {
  if (isEndless || isGUIEntity) return !stage.isPassed();
  return at instanceof Bone ? stage.isVisible(at.worldX, at.worldY) : stage.isVisible(at.x, at.y);
}
