import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { truce } from "../bullets/truce.ts";

const TRUCE_CALL_TYPE = -1;

/** With this on a map, its switches can call a truce: "activate" tells for how many seconds. */
class TruceCall extends BoxObject {
  constructor(record: EntityMapInfo) {
    super(TRUCE_CALL_TYPE, record);
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (attribute === "activate") truce.begin(Number(value));
  }

  override shouldUpdateObject(): boolean {
    return false;
  }
  override canRest(): boolean {
    return true;
  }
  override shouldAddGameObjectToCell(): boolean {
    return false;
  }
}

MapEntityFactory.register({
  name: "TRUCECALL",
  settings: [],
  create: (_map, description) => new TruceCall(description),
});
