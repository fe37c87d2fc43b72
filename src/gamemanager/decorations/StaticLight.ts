import type { Batch } from "../../platform/graphics/Batch.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { ObjectType } from "../entity/ObjectType.ts";
import type { Point } from "../geometry/Point.ts";
import { DecorationPolygon } from "./DecorationPolygon.ts";
import { DecorationPolygonMoving } from "./DecorationPolygonMoving.ts";

/** Brightens what lies behind it. White makes it twice as bright, black changes nothing. */
export class StaticLight extends DecorationPolygon {
  /** Developers can switch all lights off. */
  static isOff = false;

  constructor(record: EntityMapInfo) {
    super(record);
    this.typeId = ObjectType.STATIC_LIGHT;
  }

  override paint(batch: Batch, camera: Point): void {
    if (!StaticLight.isOff) super.paint(batch, camera);
  }
}

/** A light that moves, such as the lamp of a lighthouse. */
export class StaticLightMoving extends DecorationPolygonMoving {
  constructor(record: EntityMapInfo) {
    super(record);
    this.typeId = ObjectType.STATIC_LIGHT;
  }

  override paint(batch: Batch, camera: Point): void {
    if (!StaticLight.isOff) super.paint(batch, camera);
  }
}
