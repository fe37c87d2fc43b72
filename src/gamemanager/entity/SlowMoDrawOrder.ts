import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { Entity } from "./Entity.ts";

/** Marks a depth of the level that a switch can move. */
export class SlowMoDrawOrder extends Entity {
  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (attribute !== "drawOrder" || typeof value !== "number") return;
    this.position.z = value;
    this.drawOrder = value;
  }

  override update(): void {}
  override paint(): void {}
}

MapEntityFactory.register({
  name: "SLOWMODRAWORDER",
  create: (_map, description) => new SlowMoDrawOrder(description),
});
