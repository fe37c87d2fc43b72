import type { Entity } from "../gamemanager/entity/Entity.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { Point } from "../gamemanager/geometry/Point.ts";
import { createEntity } from "../gamemanager/map/createEntity.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { Utility } from "../gamemanager/Utility.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { Clock } from "../platform/loop/Clock.ts";
import { DebugView } from "./DebugView.ts";
import { copyRecord } from "./editedRecords.ts";

const NEVER_SELECTED = 9000;

/** Drags whatever lies under the pointer, which stands still meanwhile; D puts a copy there. */
export class DebugEntitySelector extends DebugView {
  private selected: Entity | null = null;
  /** Where it goes, and where in it the pointer has taken hold. */
  private readonly place = new Point();
  private readonly grip = new Point();

  constructor(private readonly onChange: (entity: Entity) => void) {
    super();
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    const found = findEntity(Utility.screenToWorldX(x), Utility.screenToWorldY(y));
    if (!found) return;
    this.release();
    this.selected = found;
    found.updateLocked = true;
    this.pointerDragged(0, x, y);
    this.grip.setXY(found.position.x - this.place.x, found.position.y - this.place.y);
  }

  override pointerDragged(_pointer: number, x: number, y: number): void {
    this.place.setXY(Utility.screenToWorldX(x), Utility.screenToWorldY(y));
  }

  override pointerReleased(): void {
    this.release();
  }

  override deactivateDebug(): void {
    this.release();
  }

  private release(): void {
    if (!this.selected) return;
    this.selected.updateLocked = false;
    this.onChange(this.selected);
    this.selected = null;
  }

  override update(): void {
    const entity = this.selected;
    if (!entity) return;
    if (entity.shouldRemove()) {
      this.selected = null;
      return;
    }
    entity.setPosition([this.place.x + this.grip.x, this.place.y + this.grip.y]);
    entity.animation?.updateFrame();
    entity.updateObjectBounds();
    GameManager.tools?.addGameplayAttribute("selectedEntity", entity);
  }

  override keyReleased(key: number): void {
    const map = PolygonMap.currentMap;
    if (key !== GameKey.D || !this.selected || !map) return;
    const { x, y } = this.selected.position;
    const record = copyRecord(this.selected, `${this.selected.name}.${Clock.now() % 100000}`, x, y);
    if (!record) return;
    createEntity(map, record);
    const copy = PolygonMap.entityByName.get(record.get("name") ?? "");
    if (!copy) return;
    copy.initializeAfterLoad();
    if (map.staticEntities.has(copy)) map.grid?.addStaticEntity(copy);
    this.onChange(copy);
  }
}

/** Of things that overlap, the one in front. */
function findEntity(x: number, y: number): Entity | null {
  const cell = PolygonMap.currentMap?.grid?.getCellAt(x, y);
  if (!cell) return null;
  const isHit = ({ typeId, left, top, right, bottom }: Entity) =>
    typeId !== NEVER_SELECTED && left < x && x < right && top < y && y < bottom;
  const hits = [...cell.objects, ...cell.resting, ...cell.staticEntities].filter(isHit);
  return hits.reduce<Entity | null>(
    (best, hit) => (best && best.drawOrder > hit.drawOrder ? best : hit),
    null,
  );
}
