import type { Entity } from "../entity/Entity.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Utility } from "../Utility.ts";
import { GridCell } from "./GridCell.ts";

/** A little more than the screen shows, so that the camera never covers more than four cells. */
const CELL_WIDTH = 1536;
const CELL_HEIGHT = 864;

const PLAYER_TYPE = 100;
const ANIMATED_DECORATION_TYPE = 99913;

/** Lies over the whole map, so that what is near a place is found without looking at the rest. */
export class Grid {
  readonly rows: number;
  readonly columns: number;
  private readonly left: number;
  private readonly top: number;
  private readonly right: number;
  private readonly bottom: number;
  private readonly cells: readonly GridCell[];

  constructor(area: Rect) {
    this.left = area.left;
    this.top = area.top;
    this.right = area.right;
    this.bottom = area.bottom;
    this.columns = Math.max(1, Math.ceil((area.right - area.left) / CELL_WIDTH));
    this.rows = Math.max(1, Math.ceil((area.bottom - area.top) / CELL_HEIGHT));
    this.cells = Array.from({ length: this.rows * this.columns }, () => new GridCell());
  }

  getCell(index: number): GridCell | null {
    return this.cells[index] ?? null;
  }

  /** -1 for a place beside the grid. A place less than a cell above it or left of it counts as its edge. */
  getCellIndex(x: number, y: number): number {
    const column = Math.trunc((x - this.left) / CELL_WIDTH);
    const row = Math.trunc((y - this.top) / CELL_HEIGHT);
    const isInside = column >= 0 && column < this.columns && row >= 0 && row < this.rows;
    return isInside ? row * this.columns + column : -1;
  }

  /**
   * Writes the cells under a rectangle into a list, column by column. False when a part of the rectangle lies beside
   * the grid.
   */
  getCellsForBounds(left: number, right: number, top: number, bottom: number, cells: number[]): boolean {
    const firstColumn = Math.trunc((left - this.left) / CELL_WIDTH);
    const lastColumn = Math.trunc((right - this.left) / CELL_WIDTH);
    const firstRow = Math.trunc((top - this.top) / CELL_HEIGHT);
    const lastRow = Math.trunc((bottom - this.top) / CELL_HEIGHT);
    let count = 0;
    for (let column = Math.max(firstColumn, 0); column <= lastColumn && column < this.columns; column++) {
      for (let row = Math.max(firstRow, 0); row <= lastRow && row < this.rows; row++) {
        cells[count++] = row * this.columns + column;
      }
    }
    // Unlike a new length, this keeps the room that the list has.
    while (cells.length > count) cells.pop();
    return firstColumn >= 0 && lastColumn < this.columns && firstRow >= 0 && lastRow < this.rows;
  }

  /** Sorts a moving object into the cells that it covers now. One that leaves the map goes, except a player. */
  addToCells(entity: Entity): void {
    const { gridCells } = entity;
    const isInside = this.getCellsForBounds(entity.left, entity.right, entity.top, entity.bottom, gridCells);
    if (!isInside && entity.typeId !== PLAYER_TYPE) entity.setRemove(true);
    const { gameObject } = entity;
    if (!gameObject || !entity.shouldAddGameObjectToCell()) return;
    for (let index = 0; index < gridCells.length; index++) {
      const cell = this.cells[gridCells[index] ?? -1];
      if (!entity.bullet) cell?.objects.push(gameObject);
      if (entity.isEnemy) cell?.enemies.push(gameObject);
    }
  }

  removeFromCells(entity: Entity): void {
    const { gridCells, gameObject } = entity;
    if (!gameObject) return;
    for (let index = 0; index < gridCells.length; index++) {
      const cell = this.cells[gridCells[index] ?? -1];
      if (!cell) continue;
      Utility.removeFrom(cell.objects, gameObject);
      Utility.removeFrom(cell.enemies, gameObject);
    }
  }

  /** Scenery that reaches over the edge of the map is found by the part within. */
  addStaticEntity(entity: Entity): void {
    const clampX = (x: number) => Utility.clamp(this.left + 1, this.right - 1, x);
    const clampY = (y: number) => Utility.clamp(this.top + 1, this.bottom - 1, y);
    entity.left = clampX(entity.left);
    entity.right = clampX(entity.right);
    entity.top = clampY(entity.top);
    entity.bottom = clampY(entity.bottom);
    this.getCellsForBounds(entity.left, entity.right, entity.top, entity.bottom, entity.gridCells);
    for (const index of entity.gridCells) {
      const cell = this.cells[index];
      cell?.staticEntities.push(entity);
      if (entity.typeId === ANIMATED_DECORATION_TYPE) cell?.animatedEntities.push(entity);
    }
  }
}
