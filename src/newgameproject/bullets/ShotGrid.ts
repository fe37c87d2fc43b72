import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Edges } from "../../gamemanager/geometry/Edges.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";

/** How many columns and rows each net has. The first net has one cell, for shots that fit in no other. */
const GRID_LEVELS_LOOK_UP = [1, 4, 16];
const NONE = -1;

export type ShotVisitor = (object: GameObject, shot: GameObject) => void;

/** One grid of cells. It works with whole numbers, because fractions passed between functions allocate memory. */
class Net {
  readonly heads: Int32Array;
  isEmpty = true;
  gridWidth = 1;
  gridHeight = 1;
  private left = 0;
  private top = 0;

  constructor(readonly count: number) {
    this.heads = new Int32Array(count * count);
  }

  clear({ left, right, top, bottom }: Rect): void {
    this.left = Math.floor(left) | 0;
    this.top = Math.floor(top) | 0;
    this.gridWidth = Math.ceil((right - left) / this.count) | 0;
    this.gridHeight = Math.ceil((bottom - top) / this.count) | 0;
    this.isEmpty = true;
    this.heads.fill(NONE);
  }

  /** Returns the column of x. Places outside the net belong to the cells at its edge. */
  getColumn(x: number): number {
    return Math.min(Math.max(((x - this.left) / this.gridWidth) | 0, 0), this.count - 1);
  }

  getRow(y: number): number {
    return Math.min(Math.max(((y - this.top) / this.gridHeight) | 0, 0), this.count - 1);
  }
}

/**
 * Finds the shots near an object, with three nets over the visible area. Each shot is in the finest net whose cells are
 * larger than itself, in the cell of its middle. So it can only touch objects within half a cell of that cell.
 */
export class ShotGrid {
  private readonly nets = GRID_LEVELS_LOOK_UP.map((count) => new Net(count));
  private shots: readonly GameObject[] = [];
  /** For each shot, the next one in the same cell. */
  private next = new Int32Array(1024);

  fill(shots: readonly GameObject[]): void {
    this.shots = shots;
    if (shots.length > this.next.length) this.next = new Int32Array(2 * shots.length);
    for (let level = 0; level < this.nets.length; level++) this.nets[level]!.clear(mapRects.update);
    for (let index = 0; index < shots.length; index++) {
      const { edges } = shots[index]!;
      const net = this.chooseNet(edges);
      const column = net.getColumn(((edges.left + edges.right) / 2) | 0);
      const cell = net.getRow(((edges.top + edges.bottom) / 2) | 0) * net.count + column;
      this.next[index] = net.heads[cell]!;
      net.heads[cell] = index;
      net.isEmpty = false;
    }
  }

  private chooseNet({ left, right, top, bottom }: Edges): Net {
    for (let level = this.nets.length - 1; level > 0; level--) {
      const net = this.nets[level]!;
      if (right - left < net.gridWidth && bottom - top < net.gridHeight) return net;
    }
    return this.nets[0]!;
  }

  /** Calls `visit` with each shot whose edges overlap those of the object. */
  visitNear(object: GameObject, visit: ShotVisitor): void {
    const { left, right, top, bottom } = object.edges;
    for (let level = 0; level < this.nets.length; level++) {
      const net = this.nets[level]!;
      if (net.isEmpty) continue;
      const reachX = (net.gridWidth >> 1) + 1;
      const reachY = (net.gridHeight >> 1) + 1;
      const firstColumn = net.getColumn((left | 0) - reachX);
      const lastColumn = net.getColumn((right | 0) + reachX);
      const lastRow = net.getRow((bottom | 0) + reachY);
      for (let row = net.getRow((top | 0) - reachY); row <= lastRow; row++)
        for (let column = firstColumn; column <= lastColumn; column++)
          this.visitCell(net.heads[row * net.count + column]!, object, visit);
    }
  }

  private visitCell(head: number, object: GameObject, visit: ShotVisitor): void {
    const { left, right, top, bottom } = object.edges;
    for (let index = head; index !== NONE; index = this.next[index]!) {
      const shot = this.shots[index]!;
      const { edges } = shot;
      if (edges.left < right && edges.right > left && edges.top < bottom && edges.bottom > top)
        visit(object, shot);
    }
  }
}
