import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { cameraView } from "../camera/cameraView.ts";
import type { Entity } from "../entity/Entity.ts";
import type { Rect } from "../geometry/Rect.ts";
import { DrawList } from "./DrawList.ts";
import { paintMapDebug, paintObjectDebug } from "./debugMap.ts";
import type { Grid } from "./Grid.ts";
import type { GridCell } from "./GridCell.ts";
import { type MapCamera, mapCamera } from "./mapCamera.ts";
import { mapParts } from "./mapParts.ts";
import { mapRects } from "./mapRects.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/** Updates a map once a step, and draws what the camera sees. */
export class MapFrame {
  /** The number of the current step, for all maps. Each object remembers the last step in which it was updated. */
  private static step = 0;

  private readonly drawList = new DrawList();
  /** Objects that cover nothing. They are drawn above the others, in any order. */
  private readonly unsortedDrawList = new DrawList();
  private readonly guiDrawList = new DrawList();
  /** Objects that asked, while they were drawn, to be drawn again above everything else. */
  private readonly cacheDrawList = new DrawList();
  private readonly paintCells: GridCell[] = [];

  constructor(private readonly map: PolygonMap) {}

  update(): void {
    const { map } = this;
    const { grid, entities, updateCells, cameraCells } = map;
    MapFrame.step++;
    this.drawList.clear();
    this.unsortedDrawList.clear();
    this.guiDrawList.clear();
    const camera = mapCamera.current;
    if (!grid || !camera) return;
    moveRects(camera, map.objectRemoveScale);
    grid.getCellsUnder(cameraView.rect, cameraCells);
    grid.getCellsUnder(mapRects.update, updateCells);
    grid.getCellsUnder(mapRects.paint, this.paintCells);

    this.wakeNear();
    entities.lock();
    try {
      this.updateAwake(grid);
      for (let index = 0; index < mapParts.length; index++) mapParts[index]?.update?.(map);
      this.updateScenery();
      this.listScenery();
      this.drawList.sortByDrawOrder();
    } finally {
      // Otherwise, a map on which something fails in every step would never take in new objects.
      entities.unlock();
    }
    if (!map.isLevel) this.collectGUIDrawList();
  }

  /** Wakes the resting objects that the camera has come near. */
  private wakeNear(): void {
    const { updateCells, entities } = this.map;
    for (let cell = 0; cell < updateCells.length; cell++) {
      const { resting } = updateCells[cell]!;
      for (let index = resting.length - 1; index >= 0; index--) {
        const entity = resting[index];
        if (entity?.shouldUpdateObject(mapRects.update)) entities.wake(entity);
      }
    }
  }

  /** An error in one object doesn't stop the others, even if it happens while the object enters or leaves. */
  private updateAwake(grid: Grid): void {
    const { awake } = this.map.entities;
    for (let place = 0; place < awake.length; place++) {
      const entity = awake[place];
      if (!entity) continue;
      try {
        if (entity.shouldUpdateObject(mapRects.update)) this.updateNear(entity, grid);
        else this.updateFar(entity, place, grid);
      } catch (failure) {
        Debug.printRepeated(`${entity}->updateAwake`, failure);
      }
    }
  }

  private updateFar(entity: Entity, place: number, grid: Grid): void {
    if (!entity.shouldRemove()) deactivate(entity);
    // Ask again, because some objects want to be removed once they have been deactivated.
    if (entity.shouldRemove()) this.remove(entity, grid);
    else this.map.entities.rest(place, grid);
  }

  private updateNear(entity: Entity, grid: Grid): void {
    if (!entity.activated) entity.activate();
    removeFromGridCells(entity, grid);
    this.updateOnce(entity);
    if (entity.shouldRemove()) {
      this.remove(entity, grid);
      return;
    }
    entity.updateObjectBounds();
    if (entity.areObjectBoundsInsideRect(mapRects.paint)) this.addToDrawList(entity);
    if (entity.gameObject) grid.addToCells(entity);
  }

  /**
   * Updates an object, unless that has already happened in this step. An error in one object doesn't stop the others.
   */
  updateOnce(entity: Entity): void {
    if (entity.updatedStep === MapFrame.step) return;
    entity.updatedStep = MapFrame.step;
    try {
      entity.updateEntity();
    } catch (failure) {
      Debug.printRepeated(`${entity}->updateEntity`, failure);
    }
  }

  private remove(entity: Entity, grid: Grid): void {
    const { entities, gameObjects, enemies } = this.map;
    const { gameObject } = entity;
    // Do this first: code that hears of the removal may take the same object from its pool and put it back here.
    grid.removeFromCells(entity);
    entities.remove(entity);
    enemies.delete(entity);
    if (gameObject) {
      gameObjects.delete(gameObject);
      gameObject.removeChildren();
    } else {
      grid.removeStaticEntity(entity);
      entity.breakFromParent();
    }
    entity.removeEntity();
  }

  private updateScenery(): void {
    const { updateCells } = this.map;
    for (let cell = 0; cell < updateCells.length; cell++) {
      const { animatedEntities } = updateCells[cell]!;
      for (let index = 0; index < animatedEntities.length; index++) {
        const entity = animatedEntities[index]!;
        if (entity.updatedStep === MapFrame.step) continue;
        entity.updateObjectBounds();
        if (entity.areObjectBoundsInsideRect(mapRects.update)) this.updateOnce(entity);
      }
    }
  }

  private listScenery(): void {
    for (let cell = 0; cell < this.paintCells.length; cell++) {
      const { staticEntities } = this.paintCells[cell]!;
      for (let index = 0; index < staticEntities.length; index++) {
        const entity = staticEntities[index]!;
        if (entity.listedStep === MapFrame.step) continue;
        if (entity.areObjectBoundsInsideRect(mapRects.paint)) this.addToDrawList(entity);
      }
    }
  }

  /**
   * Lists an object to be drawn. An object that covers several cells, or plays in a cinematic, too, is listed only
   * once.
   */
  addToDrawList(entity: Entity): void {
    if (entity.listedStep === MapFrame.step) return;
    entity.listedStep = MapFrame.step;
    if (entity.drawsUnsorted) this.unsortedDrawList.add(entity);
    else this.drawList.add(entity);
  }

  addToCacheDrawList(entity: Entity): void {
    this.cacheDrawList.add(entity);
  }

  /** Moves the objects of menus to a list of their own, because they ignore the camera. */
  private collectGUIDrawList(): void {
    const { drawList } = this;
    const count = drawList.size;
    drawList.clear();
    for (let index = 0; index < count; index++) {
      const entity = drawList.get(index);
      if (entity.isGUIEntity) this.guiDrawList.add(entity);
      else drawList.add(entity);
    }
  }

  paint(batch: Batch): void {
    const { map } = this;
    this.paintList(this.drawList, batch);
    this.paintList(this.unsortedDrawList, batch);
    for (let index = 0; index < mapParts.length; index++) mapParts[index]?.paint?.(map, batch);
    for (let index = 0; index < this.cacheDrawList.size; index++) {
      const entity = this.cacheDrawList.get(index);
      if (!entity.shouldRemove()) entity.paintFromCache(batch, map.cameraPoint);
    }
    this.cacheDrawList.clear();
    if (Debug.isDebugActive) paintMapDebug(map, batch);
  }

  private paintList(list: DrawList, batch: Batch): void {
    const { cameraPoint, guiCameraPoint } = this.map;
    for (let index = 0; index < list.size; index++) {
      const entity = list.get(index);
      if (entity.shouldRemove()) continue;
      const corner = entity.isGUIEntity ? guiCameraPoint : cameraPoint;
      entity.paintEntity(batch, corner);
      if (Debug.isDebugActive) paintObjectDebug(entity, batch, corner);
    }
  }

  paintGUI(batch: Batch): void {
    for (let index = 0; index < this.guiDrawList.size; index++) {
      this.guiDrawList.get(index).paint(batch, this.map.guiCameraPoint);
    }
  }
}

/** Takes an object out of its cells. Some objects stay in their cells until they are removed. */
function removeFromGridCells(entity: Entity, grid: Grid): void {
  if (entity.shouldRemoveFromGrid() || entity.shouldRemove()) grid.removeFromCells(entity);
}

function deactivate(entity: Entity): void {
  if (entity.activated) {
    entity.activated = false;
    entity.onDeactivate();
  }
  entity.updateObjectBounds();
}

function moveRects(camera: MapCamera, objectRemoveScale: number): void {
  const { update, sound, objectRemove, bulletRemove, paint } = mapRects;
  follow(camera, update, 1.8);
  follow(camera, sound, 1.01);
  follow(camera, objectRemove, objectRemoveScale);
  follow(camera, bulletRemove, 0.97);
  paint.copyFrom(cameraView.rect);
  paint.setScale(1.1, 1.1);
}

/**
 * Lays a rectangle around the camera's view. If an object of the level zooms in, the rectangle keeps its size, or
 * objects near its edge would stop.
 */
function follow(camera: MapCamera, rect: Rect, scale: number): void {
  rect.copyFrom(cameraView.rect);
  camera.scaleToSavedRect(rect);
  rect.setScale(rect.scaleX * scale, rect.scaleY * scale);
}
