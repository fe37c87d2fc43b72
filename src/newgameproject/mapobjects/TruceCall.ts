import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { RestingObject } from "../../gamemanager/entity/RestingObject.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { truce } from "../bullets/truce.ts";

const TRUCE_CALL_TYPE = -1;

/** With this on a map, its switches can call a truce: "activate" tells for how many seconds. */
class TruceCall extends RestingObject {
  constructor(record: EntityMapInfo) {
    super(TRUCE_CALL_TYPE, record);
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (attribute === "activate") truce.begin(Number(value));
  }
}

MapEntityFactory.register({
  name: "TRUCECALL",
  settings: [],
  create: (_map, description) => new TruceCall(description),
});
