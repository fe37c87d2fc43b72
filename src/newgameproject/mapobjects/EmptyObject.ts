/*
 * Moves and turns an object that has no picture and exists for the children attached to it. The
 * settings give the first speed and turning rate, and orders can replace both while the object
 * runs. Each step follows the path, turns, and then checks whether there are children left.
 */
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { amount, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";

export const emptyObjectSettings = new Settings({
  speed: optional(float, 2),
  /** How far the object turns in each step, in degrees. */
  angularVelocity: optional(float, 0),
});

/**
 * An invisible object that carries its children along a path and turns them round itself. It is removed when it has
 * none.
 */
export class EmptyObject extends BoxObject {
  /**
   * This can change after creation, because an order writes it.
   */
  private angularVelocity: number;

  constructor(record: EntityMapInfo) {
    super(FlightObjectType.EMPTY_OBJECT, record);
    const { speed, angularVelocity } = record.read(emptyObjectSettings);
    this.speed = speed;
    this.angularVelocity = angularVelocity;
  }

  override update(): void {
    // An object without a path stays where it is and only turns.
    this.path?.moveFollower();
    // The time scale slows the turn as well: 2 degrees at a scale of 0.5 make 1 degree in this
    // step.
    this.rotation += this.angularVelocity * this.timeScale;
    // Children must be attached before the first update, or the object is marked for removal in
    // that step.
    if (this.children.size === 0) this.setRemove(true);
  }

  static override readonly orders = {
    speed: amount((parent, speed) => {
      parent.speed = speed;
    }),
    angularVelocity: amount((parent, velocity) => {
      parent.angularVelocity = velocity;
    }),
  } satisfies Orders<EmptyObject>;

  override paintDebug(batch: Batch, camera: Point): void {
    const { left, top, right, bottom } = this;
    this.path?.paintDebug(batch, camera);
    // Only the corner is shifted by the camera. An object from 500 to 560 with the camera at 450
    // is drawn at 50, still 60 wide.
    Bitmap.drawRectF(batch, left - camera.x, top - camera.y, right - left, bottom - top, 255, 0, 255, 3);
  }
}

MapEntityFactory.register({
  name: "EMPTYOBJECT",
  settings: [emptyObjectSettings],
  orders: EmptyObject.orders,
  create: (_map, description) => new EmptyObject(description),
});
