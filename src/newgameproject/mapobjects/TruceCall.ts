import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { amount, type Orders } from "../../gamemanager/entity/orders.ts";
import { RestingObject } from "../../gamemanager/entity/RestingObject.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { truce } from "../bullets/truce.ts";

const TRUCE_CALL_TYPE = -1;

/** Lets the switches of a map call a truce. The value of "activate" is its length in seconds. */
export class TruceCall extends RestingObject {
  constructor(record: EntityMapInfo) {
    super(TRUCE_CALL_TYPE, record);
  }

  static override readonly orders = {
    activate: amount((_call, seconds) => truce.begin(seconds)),
  } satisfies Orders<TruceCall>;
}

MapEntityFactory.register({
  name: "TRUCECALL",
  settings: [],
  orders: TruceCall.orders,
  create: (_map, description) => new TruceCall(description),
});
