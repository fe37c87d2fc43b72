import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import { Edges } from "../geometry/Edges.ts";
import type { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import { GridCell } from "./GridCell.ts";

/** Cells are a little larger than the screen, so that the camera never covers more than four of them. */
const CELL_WIDTH = 1536;
const CELL_HEIGHT = 864;
/** No map needs several thousand screens. A larger one has a mistyped position. */
const MOST_CELLS = 20_000;

/** Divides the whole map into cells, so that objects near a place are found without a search through all of them. */
export class Grid {
  readonly rows: number;
  readonly columns: number;
  readonly cells: readonly GridCell[];
  private readonly left: number;
  private readonly top: number;
  private readonly right: number;
  private readonly bottom: number;

  constructor({ left, right, top, bottom }: Edges) {
    this.left = left;
    this.top = top;
    this.right = right;
    this.bottom = bottom;
    this.columns = Math.max(1, Math.ceil((right - left) / CELL_WIDTH));
    this.rows = Math.max(1, Math.ceil((bottom - top) / CELL_HEIGHT));
    const count = this.rows * this.columns;
    if (!(count <= MOST_CELLS)) throw new Error(`A map of ${right - left} x ${bottom - top} is too large.`);
    this.cells = Array.from({ length: count }, () => new GridCell());
  }

  /** Returns -1 for a place outside the grid. Places less than a cell above or left of it count as its edge. */
  getCellIndex(x: number, y: number): number {
    const column = Math.trunc((x - this.left) / CELL_WIDTH);
    const row = Math.trunc((y - this.top) / CELL_HEIGHT);
    if (column < 0 || column >= this.columns || row < 0 || row >= this.rows) return -1;
    return row * this.columns + column;
  }

  isValidCellIndex(index: number): boolean {
    return index >= 0 && index < this.cells.length;
  }

  getCell(index: number): GridCell | null {
    return this.isValidCellIndex(index) ? this.cells[index]! : null;
  }

  /**
   * Writes the indexes of the cells under a rectangle into a list, column by column. False if a part of the rectangle
   * is outside the grid.
   */
  getCellsForBounds({ left, right, top, bottom }: Edges, numbers: number[]): boolean {
    const firstColumn = Math.trunc((left - this.left) / CELL_WIDTH);
    const lastColumn = Math.trunc((right - this.left) / CELL_WIDTH);
    const firstRow = Math.trunc((top - this.top) / CELL_HEIGHT);
    const lastRow = Math.trunc((bottom - this.top) / CELL_HEIGHT);
    let count = 0;
    for (let column = Math.max(firstColumn, 0); column <= lastColumn && column < this.columns; column++) {
      for (let row = Math.max(firstRow, 0); row <= lastRow && row < this.rows; row++) {
        numbers[count++] = row * this.columns + column;
      }
    }
    // Popping keeps the memory of the list, while setting a new length would free it.
    while (numbers.length > count) numbers.pop();
    return firstColumn >= 0 && lastColumn < this.columns && firstRow >= 0 && lastRow < this.rows;
  }

  /** Writes the cells under a rectangle into a list. */
  getCellsUnder(bounds: Edges, cells: GridCell[]): void {
    this.getCellsForBounds(bounds, numbersUnder);
    for (let index = 0; index < numbersUnder.length; index++) {
      cells[index] = this.cells[numbersUnder[index]!]!;
    }
    while (cells.length > numbersUnder.length) cells.pop();
  }

  /**
   * Sorts a moving object into the cells that it covers. An object that has left the map is removed, unless it belongs
   * to a menu, has a parent, may leave the map, or works for the whole map.
   */
  addToCells(entity: Entity): void {
    const { gridCells, gameObject, isGUIEntity } = entity;
    const isInside = this.getCellsForBounds(entity.edges, gridCells);
    const mayLeave =
      isGUIEntity || entity.hasParent() || entity.mayLeaveMap() || !entity.shouldRemoveFromGrid();
    if (!isInside && !mayLeave) entity.setRemove(true);
    if (!gameObject || !entity.shouldAddGameObjectToCell()) return;
    for (let index = 0; index < gridCells.length; index++) {
      this.cells[gridCells[index]!]?.collidable.push(gameObject);
    }
  }

  removeFromCells({ gridCells, gameObject }: Entity): void {
    if (!gameObject) return;
    for (let index = 0; index < gridCells.length; index++) {
      const cell = this.cells[gridCells[index]!];
      if (cell) Utility.removeFrom(cell.collidable, gameObject);
    }
  }

  addStaticEntity(entity: Entity): void {
    this.getCellsForBounds(this.clamp(entity.edges), entity.gridCells);
    for (const number of entity.gridCells) {
      const cell = this.cells[number];
      cell?.staticEntities.push(entity);
      if (entity.changesByItself()) cell?.animatedEntities.push(entity);
    }
  }

  /** Sorts scenery that has moved into its new cells. Most of the time, these are still the same. */
  moveStaticEntity(entity: Entity): void {
    const { gridCells } = entity;
    this.getCellsForBounds(this.clamp(entity.edges), numbersUnder);
    const hasLeft =
      numbersUnder.length !== gridCells.length ||
      numbersUnder[0] !== gridCells[0] ||
      numbersUnder.at(-1) !== gridCells.at(-1);
    if (!hasLeft) return;
    this.removeStaticEntity(entity);
    this.addStaticEntity(entity);
  }

  removeStaticEntity(entity: Entity): void {
    const { gridCells } = entity;
    for (let index = 0; index < gridCells.length; index++) {
      const cell = this.cells[gridCells[index]!];
      if (!cell) continue;
      Utility.removeFrom(cell.staticEntities, entity);
      Utility.removeFrom(cell.animatedEntities, entity);
    }
  }

  /** Sorts a collider into its cells. It may have been in others before. */
  addCollider(collider: CollisionPoly): void {
    for (const number of collider.gridCells) {
      const cell = this.cells[number];
      if (cell) Utility.removeFrom(cell.colliders, collider);
    }
    this.getCellsForBounds(this.clamp(collider), collider.gridCells);
    for (const number of collider.gridCells) this.cells[number]?.colliders.push(collider);
  }

  paintDebug(batch: Batch, camera: Point): void {
    for (let index = 0; index < this.cells.length; index++) {
      const x = this.left + (index % this.columns) * CELL_WIDTH - camera.x;
      const y = this.top + Math.floor(index / this.columns) * CELL_HEIGHT - camera.y;
      Bitmap.drawRectF(batch, x, y, CELL_WIDTH, CELL_HEIGHT, 255, 69, 0, 2);
    }
  }

  /** Moves the bounds inside the map, because scenery and colliders belong to it even if they lie beyond its edge. */
  private clamp({ left, right, top, bottom }: Edges): Edges {
    clamped.left = Utility.clamp(left, this.left + 1, this.right - 1);
    clamped.right = Utility.clamp(right, this.left + 1, this.right - 1);
    clamped.top = Utility.clamp(top, this.top + 1, this.bottom - 1);
    clamped.bottom = Utility.clamp(bottom, this.top + 1, this.bottom - 1);
    return clamped;
  }
}

const numbersUnder: number[] = [];
const clamped = new Edges();
