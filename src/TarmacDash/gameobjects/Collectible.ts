import { GameObject } from "../../gamemanager/GameObject.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { RoadSegment } from "../RoadSegment.ts";

/** Lies on the road to be picked up by the player, again and again. */
export abstract class Collectible extends GameObject {
  declare segment: RoadSegment | null;

  /** The heights of a named run over a ramp, one for each segment. */
  static getJumpProfile(_name: string): readonly number[] | null {
    return null;
  }

  abstract onCollect(): void;

  /** One step: the race runs it for what lies on the segments ahead of the camera, before anything is tested. */
  updateOnSegment(_segment: RoadSegment): void {}
  override paint(_batch: Batch): void {}

  override onCollision(_other: GameObject): boolean {
    return false;
  }
  override update(): void {}
  override initialize(): void {}
  override resetGameObject(): void {}
  override delayedUpdate(): void {}
  override animationEvent(): void {}
  override animationStateComplete(): void {}
}
