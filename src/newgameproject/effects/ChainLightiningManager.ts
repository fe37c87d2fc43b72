/*
 * Runs a chain of lightning bolts, one step per call of update. The list of struck objects drives
 * everything: its length picks the next bolt, its last entry is the source of the next strike, and
 * while it holds anything, no new chain can start. The chain ends once the timer is off and all
 * bolts are over, which empties the list.
 */
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { LightningBolt } from "./LightningBolt.ts";

interface LightningSettings {
  readonly lightningImpact: string;
  readonly lightningAnim: string;
  readonly lightningBoltTime: number;
  /** Seconds from one enemy to the next. */
  readonly nextBoltTime: number;
  /** How many enemies the lightning strikes at most. */
  readonly maxBounces: number;
}

/** Lightning that jumps from its owner to the nearest enemy and on to the next, but strikes none of them twice. */
export class ChainLightiningManager {
  private readonly bolts: readonly LightningBolt[];
  private readonly struck: GameObject[] = [];
  private readonly nextTimer: Timer;
  /**
   * Null if the text can't be parsed into an effect. The lightning then strikes without one.
   */
  private readonly impact: VFXData | null;

  constructor(
    /** Each bolt deals the damage of this entity. */
    private readonly owner: Entity,
    { lightningImpact, lightningAnim, lightningBoltTime, nextBoltTime, maxBounces }: LightningSettings,
  ) {
    SharedAssets.loadLaserAnimations();
    this.bolts = Array.from(
      { length: maxBounces },
      () => new LightningBolt(lightningAnim, lightningBoltTime),
    );
    this.nextTimer = new Timer(nextBoltTime);
    this.impact = VFXData.parse(lightningImpact, EffectKind.SKELETON_ADDITIVE);
  }

  /** Starts a chain, unless the last one still runs or there is no enemy. */
  start(): void {
    if (this.struck.length > 0) return;
    this.strikeFrom(this.owner);
    if (this.struck.length > 0) this.nextTimer.activate();
  }

  /**
   * Uses bolt number n for target number n. With maxBounces 3, the fourth call finds no bolts[3]
   * and stops the timer, just as it does when no enemy is left. The target is listed before it
   * takes damage, so a call of start during that event does nothing.
   */
  private strikeFrom(source: Entity): void {
    const bolt = this.bolts[this.struck.length];
    const target = bolt && PolygonMap.currentMap?.getNearestEnemyOnScreen(source, this.struck);
    if (!bolt || !target) {
      this.nextTimer.deactivate();
      return;
    }
    this.struck.push(target);
    bolt.strike(source, target);
    if (this.impact) VFXData.createVFX(this.impact, target.position, { caller: this.owner });
    target.onExternalEvent(ExternalEvent.DAMAGE, this.owner);
  }

  update(): void {
    const last = this.struck.at(-1);
    if (!last) return;
    if (this.nextTimer.update(1)) this.strikeFrom(last);
    // The timer stays on between strikes and is switched off only when the chain can't go on.
    // Bolts may still be visible then, so they are waited for as well.
    let isOver = !this.nextTimer.active;
    for (let index = 0; index < this.bolts.length; index++) {
      const bolt = this.bolts[index]!;
      bolt.update();
      isOver &&= bolt.isOver;
    }
    if (isOver) this.forget();
  }

  private forget(): void {
    while (this.struck.length > 0) this.struck.pop();
  }

  /**
   * Breaks the chain off at once, without waiting for the bolts, and leaves the manager ready for
   * a new start.
   */
  removeAll(): void {
    this.nextTimer.deactivate();
    for (const bolt of this.bolts) bolt.end();
    this.forget();
  }

  paint(batch: Batch, camera: Point): void {
    for (let index = 0; index < this.bolts.length; index++) this.bolts[index]!.paint(batch, camera);
  }
}
