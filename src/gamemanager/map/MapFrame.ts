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

/** What a map does in every step, and how it paints what the camera sees. */
export class MapFrame {
  /** Numbers the steps of all maps: an object keeps the last one in which it had its turn. */
  private static step = 0;

  private readonly drawList = new DrawList();
  /** Objects that have nothing to hide lie above the others in any order. */
  private readonly unsortedDrawList = new DrawList();
  private readonly guiDrawList = new DrawList();
  /** What has asked, while it was painted, to be painted once more above everything. */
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
    this.updateAwake(grid);
    for (let index = 0; index < mapParts.length; index++) mapParts[index]?.update?.(map);
    this.updateScenery();
    this.listScenery();
    this.drawList.sortByDrawOrder();
    entities.unlock();
    if (!map.isLevel) this.collectGUIDrawList();
  }

  /** Objects that have been resting where the camera is now. */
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

  private updateAwake(grid: Grid): void {
    const { entities } = this.map;
    for (let place = 0; place < entities.awake.length; place++) {
      const entity = entities.awake[place];
      if (!entity) continue;
      if (entity.shouldUpdateObject(mapRects.update)) {
        this.updateNear(entity, grid);
        continue;
      }
      if (!entity.shouldRemove()) deactivate(entity);
      // Some don't want to be found again once they have left.
      if (entity.shouldRemove()) this.remove(entity, grid);
      else entities.rest(place, grid);
    }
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

  /** Gives an object its step, unless it has had it. One that fails stops no other. */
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
    // First of all: whoever hears that it goes may get the same object from its pool again, and put it back here.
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

  /** An object that lies in several cells, or plays in a cinematic as well, is drawn once. */
  addToDrawList(entity: Entity): void {
    if (entity.listedStep === MapFrame.step) return;
    entity.listedStep = MapFrame.step;
    if (entity.drawsUnsorted) this.unsortedDrawList.add(entity);
    else this.drawList.add(entity);
  }

  addToCacheDrawList(entity: Entity): void {
    this.cacheDrawList.add(entity);
  }

  /** Menus lie on the screen, whatever the camera does. */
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

/** Some objects stay in their cells as long as they live. */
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

/** An object of the level that zooms the camera in must not stop what was alive before. */
function follow(camera: MapCamera, rect: Rect, scale: number): void {
  rect.copyFrom(cameraView.rect);
  camera.scaleToSavedRect(rect);
  rect.setScale(rect.scaleX * scale, rect.scaleY * scale);
}
