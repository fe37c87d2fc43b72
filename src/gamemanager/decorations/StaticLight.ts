import type { Batch } from "../../platform/graphics/Batch.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { ObjectType } from "../entity/ObjectType.ts";
import type { Point } from "../geometry/Point.ts";
import { DecorationPolygon } from "./DecorationPolygon.ts";
import { DecorationPolygonMoving } from "./DecorationPolygonMoving.ts";

/** Brightens what lies under it: white is twice as bright, black is no light at all. */
export class StaticLight extends DecorationPolygon {
  /** The developers' switch. */
  static isOff = false;

  constructor(record: EntityMapInfo) {
    super(record);
    this.typeId = ObjectType.STATIC_LIGHT;
  }

  override paint(batch: Batch, camera: Point): void {
    if (!StaticLight.isOff) super.paint(batch, camera);
  }
}

/** The lamp of a lighthouse, say. */
export class StaticLightMoving extends DecorationPolygonMoving {
  constructor(record: EntityMapInfo) {
    super(record);
    this.typeId = ObjectType.STATIC_LIGHT;
  }

  override paint(batch: Batch, camera: Point): void {
    if (!StaticLight.isOff) super.paint(batch, camera);
  }
}
