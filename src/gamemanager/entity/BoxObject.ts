import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Point } from "../geometry/Point.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import { GameObject } from "./GameObject.ts";

/**
 * An object that covers the box that the map gives it. Unless subclasses add something, it is invisible and does
 * nothing.
 */
export abstract class BoxObject extends GameObject {
  constructor(typeId: number, record: EntityMapInfo) {
    super(typeId, record);
    this.updateObjectBounds();
  }

  override updateObjectBounds(): void {
    const { edges, position, mapInfo } = this;
    const bounds = mapInfo?.bounds;
    edges.left = position.x + (bounds ? bounds[0] : 0);
    edges.top = position.y + (bounds ? bounds[1] : 0);
    edges.right = position.x + (bounds ? bounds[2] : 0);
    edges.bottom = position.y + (bounds ? bounds[3] : 0);
  }

  override update(): void {}
  override paint(_batch: Batch, _camera: Point): void {}
  override onCollision(_other: GameObject): boolean {
    return false;
  }
}
