import { GameObject } from "../../gamemanager/GameObject.ts";
import type { RoadSegment } from "../RoadSegment.ts";

/** A skeleton that stands, lies or flies on the road. */
export abstract class RoadObject extends GameObject {
  declare segment: RoadSegment | null;

  override onCollision(_other: GameObject): boolean {
    return false;
  }
  override update(): void {}
  override paint(): void {}
  override initialize(): void {}
  override resetGameObject(): void {}
  override delayedUpdate(): void {}
  override animationEvent(): void {}
  override animationStateComplete(): void {}
}
