import type { Entity } from "../gamemanager/entity/Entity.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { DebugView } from "./DebugView.ts";
import { copyRecord, saveRecords } from "./editedRecords.ts";

/** Remembers which objects are moved and copied while it is on. Switching it off saves them as records of the map. */
export class DebugEntityEditor extends DebugView {
  private readonly changed = new Set<Entity>();

  readonly note = (entity: Entity): void => {
    if (this.isActive) this.changed.add(entity);
  };

  forget(): void {
    this.changed.clear();
  }

  override deactivateDebug(): void {
    const records = [...this.changed].flatMap((entity) => {
      const { name, position } = entity;
      return copyRecord(entity, name, position.x, position.y) ?? [];
    });
    this.forget();
    const path = PolygonMap.currentMap?.mapPaths[0] ?? "map";
    saveRecords(records, path.slice(path.lastIndexOf("/") + 1).replace(".map", ""));
  }
}
