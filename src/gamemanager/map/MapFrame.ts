import { attempt } from "../../platform/attempt.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Entity } from "../entity/Entity.ts";
import { DrawList } from "./DrawList.ts";
import type { Grid } from "./Grid.ts";
import { type MapCamera, mapCamera } from "./mapCamera.ts";
import { mapRects } from "./mapRects.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/** What a map does in every step, and how it paints what the camera sees. */
export class MapFrame {
  /** Numbers the steps of all maps: an object keeps the last one in which it had its turn. */
  private static step = 0;

  private readonly drawList = new DrawList();
  private readonly unsortedDrawList = new DrawList();
  private readonly cells: number[] = [];

  constructor(private readonly map: PolygonMap) {}

  update(): void {
    const { grid, entities } = this.map;
    this.drawList.clear();
    this.unsortedDrawList.clear();
    MapFrame.step++;
    if (!grid || !mapCamera.current?.cameraRect) return;
    moveRects(mapCamera.current);
    entities.lock();
    for (const entity of entities) this.updateNear(entity, grid);
    this.updateScenery(grid);
    this.listScenery(grid);
    this.drawList.sort();
    entities.unlock();
  }

  /** An object beyond the rectangle sleeps; one that is to go, goes wherever it is. */
  private updateNear(entity: Entity, grid: Grid): void {
    const isNear = entity.shouldUpdateObject(mapRects.update);
    if (isNear) {
      if (!entity.activated) entity.activate();
      grid.removeFromCells(entity);
      this.updateOnce(entity);
    }
    if (entity.shouldRemove()) {
      this.remove(entity, grid);
      return;
    }
    if (isNear) {
      if (entity.areObjectBoundsInsideRect(mapRects.paint)) this.addToDrawList(entity);
    } else if (entity.activated) {
      entity.activated = false;
      entity.onDeactivate();
    }
    entity.updateObjectBounds();
    if (isNear) grid.addToCells(entity);
  }

  /** One that fails stops no other. */
  private updateOnce(entity: Entity): void {
    if (entity.updatedStep === MapFrame.step) return;
    entity.updatedStep = MapFrame.step;
    attempt(`${entity}->updateEntity`, () => entity.updateEntity());
  }

  private remove(entity: Entity, grid: Grid): void {
    grid.removeFromCells(entity);
    entity.removeEntity();
    this.map.entities.remove(entity);
    if (!entity.gameObject) return;
    entity.gameObject.removeChildren();
    this.map.gameObjects.remove(entity.gameObject);
  }

  private updateScenery(grid: Grid): void {
    const { left, right, top, bottom } = mapRects.update;
    grid.getCellsForBounds(left, right, top, bottom, this.cells);
    for (const index of this.cells) {
      for (const entity of grid.getCell(index)?.animatedEntities ?? []) {
        entity.updateObjectBounds();
        if (entity.areObjectBoundsInsideRect(mapRects.update)) this.updateOnce(entity);
      }
    }
  }

  private listScenery(grid: Grid): void {
    const { left, right, top, bottom } = mapRects.paint;
    grid.getCellsForBounds(left, right, top, bottom, this.cells);
    for (const index of this.cells) {
      for (const entity of grid.getCell(index)?.staticEntities ?? []) {
        if (entity.areObjectBoundsInsideRect(mapRects.paint)) this.addToDrawList(entity);
      }
    }
  }

  /** An object that lies in several cells, or plays in a cinematic as well, is drawn once. */
  addToDrawList(entity: Entity): void {
    if (entity.listedStep === MapFrame.step) return;
    entity.listedStep = MapFrame.step;
    if (entity.drawsUnsorted) this.unsortedDrawList.add(entity);
    else this.drawList.add(entity);
  }

  paint(batch: Batch): void {
    this.paintList(this.drawList, batch);
    this.paintList(this.unsortedDrawList, batch);
  }

  private paintList(list: DrawList, batch: Batch): void {
    for (let index = 0; index < list.size; index++) {
      const entity = list.get(index);
      if (!entity.shouldRemove()) entity.paintEntity(batch, this.map.cameraPoint);
    }
  }
}

function moveRects(camera: MapCamera): void {
  const { cameraRect } = camera;
  if (!cameraRect) return;
  const { update, sound, objectRemove, bulletRemove, paint } = mapRects;
  for (const rect of [update, sound, objectRemove, bulletRemove, paint]) rect.copyFrom(cameraRect);
  update.setScale(1.8, 1.8);
  sound.setScale(1.01, 1.01);
  objectRemove.setScale(1.2, 1.2);
  bulletRemove.setInnerScale();
  paint.setScale(1.1, 1.1);
}
