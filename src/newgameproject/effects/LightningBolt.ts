/*
 * Draws an animated strip between two entities until its time is up. A strike stores both ends and
 * starts the timer, and each paint reads their positions anew, so the bolt follows them as they
 * move.
 */
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { paintStrip } from "../laserNode/paintStrip.ts";

const SIZE = 0.6;

/** Connects two things for a moment, wherever they fly. */
export class LightningBolt {
  private from: Entity | null = null;
  private to: Entity | null = null;
  private readonly timer: Timer;

  constructor(
    private readonly picture: string,
    seconds: number,
  ) {
    this.timer = new Timer(seconds);
  }

  get isOver(): boolean {
    return !this.timer.active;
  }

  strike(from: Entity, to: Entity): void {
    this.from = from;
    this.to = to;
    this.timer.activate();
  }

  update(): void {
    if (this.timer.update(1)) this.end();
  }

  /**
   * Also lets go of both entities, so that paint returns early and the bolt doesn't keep removed
   * ones in memory.
   */
  end(): void {
    this.timer.deactivate();
    this.from = null;
    this.to = null;
  }

  paint(batch: Batch, camera: Point): void {
    const { from, to } = this;
    const animation = SharedAssets.lasers?.animations.get(this.picture);
    const image = animation?.getCurrentFrame()?.image;
    if (!from || !to || !animation || !image) return;
    // Frames advance with painting, not in update, so the picture stands still while the bolt
    // isn't drawn.
    animation.updateFrame();
    paintStrip(batch, image, from.position, to.position, SIZE, SIZE, camera);
  }
}
