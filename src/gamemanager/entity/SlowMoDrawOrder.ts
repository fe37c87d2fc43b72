/*
 * Provides a map entity that paints nothing and does nothing by itself: it only waits for a
 * `drawOrder` order, which writes the same depth to `position.z` and `drawOrder`, so the two agree
 * afterwards.
 */
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { Entity } from "./Entity.ts";
import { amount, type Orders } from "./orders.ts";

/** Marks a depth in the level, which a switch can change. */
export class SlowMoDrawOrder extends Entity {
  static override readonly orders = {
    drawOrder: amount((thing, depth) => {
      thing.position.z = depth;
      thing.drawOrder = depth;
    }),
  } satisfies Orders<SlowMoDrawOrder>;

  override update(): void {}
  override paint(): void {}
}

MapEntityFactory.register({
  name: "SLOWMODRAWORDER",
  orders: SlowMoDrawOrder.orders,
  create: (_map, description) => new SlowMoDrawOrder(description),
});
