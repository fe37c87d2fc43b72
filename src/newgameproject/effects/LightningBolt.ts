import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { paintStrip } from "../laserNode/paintStrip.ts";

const PICTURE = "thunder";
const STEPS = 12;
const SIZE = 0.6;

/** Joins two things for a moment, wherever they fly. */
export class LightningBolt {
  private from: Entity | null = null;
  private to: Entity | null = null;
  private stepsLeft = 0;

  get isOver(): boolean {
    return this.stepsLeft === 0;
  }

  strike(from: Entity, to: Entity): void {
    this.from = from;
    this.to = to;
    this.stepsLeft = STEPS;
  }

  update(): void {
    if (this.stepsLeft > 0) this.stepsLeft--;
    if (this.isOver) this.end();
  }

  end(): void {
    this.stepsLeft = 0;
    this.from = null;
    this.to = null;
  }

  paint(batch: Batch, camera: Point): void {
    const { from, to } = this;
    const animation = SharedAssets.lasers?.animations.get(PICTURE);
    const image = animation?.getCurrentFrame()?.image;
    if (!from || !to || !animation || !image) return;
    animation.updateFrame();
    paintStrip(batch, image, from.position, to.position, SIZE, SIZE, camera);
  }
}
