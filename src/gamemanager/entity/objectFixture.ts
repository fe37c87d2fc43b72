/*
 * A concrete game object whose update, painting and collision hooks are stubbed out, so tests can
 * build one with few arguments.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Point } from "../geometry/Point.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import { GameObject } from "./GameObject.ts";

/** An object for tests that does nothing by itself. */
export class PlainObject extends GameObject {
  constructor(x = 0, y = 0, record: EntityMapInfo | null = null) {
    super(0, record);
    // The coordinates count only without a record; with one, x and y are ignored.
    if (!record) this.position.setXY(x, y);
  }
  override update(): void {}
  override paint(_batch: Batch, _camera: Point): void {}
  override onCollision(_other: GameObject): boolean {
    return false;
  }
}
