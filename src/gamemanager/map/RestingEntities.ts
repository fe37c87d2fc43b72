import type { Entity } from "../entity/Entity.ts";
import { Edges } from "../geometry/Edges.ts";
import { Utility } from "../Utility.ts";
import type { Grid } from "./Grid.ts";
import type { GridCell } from "./GridCell.ts";

/** Objects that aren't visited until the camera comes near. Each is listed in all cells from which it can be woken. */
export class RestingEntities {
  private readonly cells = new Map<Entity, readonly GridCell[]>();

  /** False if the object has to stay awake. */
  add(entity: Entity, grid: Grid): boolean {
    if (!entity.canRest() || !measure(entity)) return false;
    const cells: GridCell[] = [];
    grid.getCellsUnder(reach, cells);
    // Outside the map there is no cell in which the object could be found again.
    if (cells.length === 0) return false;
    for (const cell of cells) cell.resting.push(entity);
    this.cells.set(entity, cells);
    return true;
  }

  /** False if the object wasn't resting. */
  remove(entity: Entity): boolean {
    const cells = this.cells.get(entity);
    if (!cells) return false;
    for (const cell of cells) Utility.removeFrom(cell.resting, entity);
    this.cells.delete(entity);
    return true;
  }

  clear(): void {
    this.cells.clear();
  }
}

const reach = new Edges();

/** Lays `reach` around everything that can wake the object: itself, its path, and its parents with theirs. */
function measure(entity: Entity): boolean {
  reach.left = reach.top = Utility.LARGEST_FLOAT;
  reach.right = reach.bottom = -Utility.LARGEST_FLOAT;
  for (let member = entity; ; member = member.parent) {
    if (!member.canRest()) return false;
    include(member.edges);
    if (member.path) include(member.path.bounds);
    if (!member.hasParent()) return true;
  }
}

function include({ left, right, top, bottom }: Edges): void {
  reach.left = Math.min(reach.left, left);
  reach.right = Math.max(reach.right, right);
  reach.top = Math.min(reach.top, top);
  reach.bottom = Math.max(reach.bottom, bottom);
}
