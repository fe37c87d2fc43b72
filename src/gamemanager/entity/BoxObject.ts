import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Point } from "../geometry/Point.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import { GameObject } from "./GameObject.ts";

/** An object that covers the box which its map gives it. By itself it does nothing and can't be seen. */
export abstract class BoxObject extends GameObject {
  constructor(typeId: number, record: EntityMapInfo) {
    super(typeId, record);
    this.updateObjectBounds();
  }

  override updateObjectBounds(): void {
    const { x, y } = this.position;
    const bounds = this.mapInfo?.bounds;
    this.left = x + (bounds ? bounds[0] : 0);
    this.top = y + (bounds ? bounds[1] : 0);
    this.right = x + (bounds ? bounds[2] : 0);
    this.bottom = y + (bounds ? bounds[3] : 0);
  }

  override update(): void {}
  override paint(_batch: Batch, _camera: Point): void {}
  override delayedUpdate(): void {}
  override initialize(): void {}
  override resetGameObject(): void {}
  override animationEvent(): void {}
  override animationStateComplete(_animationId: number): void {}
  override onCollision(_other: GameObject): boolean {
    return false;
  }
}
