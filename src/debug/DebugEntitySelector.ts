/*
 * Picks an object with the pointer and moves it until the pointer is released. Pointer events only
 * store the target place in world coordinates, and the update step then moves the object there.
 * While an object is held, its own updates are locked, so each way of letting go must unlock it.
 * The owner is told about released objects and new copies through a callback.
 */
import { Decoration } from "../gamemanager/decorations/Decoration.ts";
import type { Entity } from "../gamemanager/entity/Entity.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { Point } from "../gamemanager/geometry/Point.ts";
import { Rect } from "../gamemanager/geometry/Rect.ts";
import { mapRects } from "../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { Utility } from "../gamemanager/Utility.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { Clock } from "../platform/loop/Clock.ts";
import { DebugView } from "./DebugView.ts";
import { copyRecord } from "./editedRecords.ts";
import { addToRunningMap, spawnForDebug } from "./spawnForDebug.ts";

const NEVER_SELECTED = 9000;
const pointer = new Rect();

/** Drags the object under the pointer, which stops moving by itself until it is released. D puts a copy there. */
export class DebugEntitySelector extends DebugView {
  private selected: Entity | null = null;
  /** The place to which the object is dragged, and the point at which the pointer holds it. */
  private readonly place = new Point();
  /**
   * It is the object's position minus the pointer's. An object at 100 that is pressed at 110 has a
   * grip of -10, so moving the pointer to 150 puts it at 140 instead of making it jump to the
   * pointer.
   */
  private readonly grip = new Point();

  constructor(private readonly onChange: (entity: Entity) => void) {
    super();
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    const found = findEntity(Utility.screenToWorldX(x), Utility.screenToWorldY(y));
    if (!found) return;
    // An object that is still held must be unlocked before the reference to it is replaced.
    this.release();
    this.selected = found;
    found.updateLocked = true;
    // Sets the place first, because the grip is measured from it.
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
    // Lets the pointer release and the switching off both call this, since a second call does
    // nothing. The owner is told even if the object was not moved.
    if (!this.selected) return;
    this.selected.updateLocked = false;
    this.onChange(this.selected);
    this.selected = null;
  }

  override update(): void {
    const entity = this.selected;
    if (!entity) return;
    // An object that is being removed is dropped without telling the owner, so it is not noted as
    // a change.
    if (entity.shouldRemove()) {
      this.selected = null;
      return;
    }
    entity.setPosition([this.place.x + this.grip.x, this.place.y + this.grip.y]);
    entity.animation?.updateFrame();
    // The next search compares the pointer with these bounds, so they have to follow the object.
    entity.updateObjectBounds();
    GameManager.tools?.addGameplayAttribute("selectedEntity", entity);
  }

  override keyReleased(key: number): void {
    const map = PolygonMap.currentMap;
    if (key !== GameKey.D || !this.selected || !map) return;
    const { x, y } = this.selected.position;
    // The suffix tells copies of one object apart: at a clock value of 1234567 it is 34567.
    const name = `${this.selected.name}.${Clock.now() % 100000}`;
    const record = copyRecord(this.selected, name, x, y);
    // An object without a record to copy is spawned by its new name instead.
    const copy = record ? addToRunningMap(map, record) : spawnForDebug(map, name, x, y);
    if (copy) this.onChange(copy);
  }
}

/**
 * Returns the object at a place. If several overlap, the smallest counts, because areas and clouds would cover all
 * others.
 */
function findEntity(x: number, y: number): Entity | null {
  const map = PolygonMap.currentMap;
  if (!map) return null;
  pointer.setBounds(x, y, 0, 0);
  const scenery = map.grid?.getCell(map.grid.getCellIndex(x, y))?.staticEntities ?? [];
  // A crate of 50 by 50 has an area of 2500 and wins over a cloud of 800 by 300 with 240000. With
  // equal areas, the first one found stays, and awake entities come before the scenery of the
  // cell. The hit test must run before the area is read, because it measures where a decoration is
  // drawn.
  let found: Entity | null = null;
  for (const entity of [...map.entities.awake, ...scenery])
    if (entity && isUnderPointer(entity) && (!found || getArea(entity) < getArea(found))) found = entity;
  return found;
}

function isUnderPointer(entity: Entity): boolean {
  if (entity.typeId === NEVER_SELECTED) return false;
  if (!(entity instanceof Decoration)) return pointer.overlaps(entity.edges);
  // Test the decoration where it is drawn, because its depth moves it against the camera.
  entity.box.measureOffset(mapRects.paint);
  return entity.box.overlaps(pointer);
}

function getArea(entity: Entity): number {
  // Uses the same bounds as the hit test: the drawn box for a decoration, the edges for other
  // objects.
  const { left, right, top, bottom } = entity instanceof Decoration ? entity.box.drawn : entity.edges;
  return (right - left) * (bottom - top);
}
