import { PlatformService } from "../../platform/page/PlatformService.ts";
import { cameraView } from "../camera/cameraView.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import type { Grid } from "./Grid.ts";
import type { GridCell } from "./GridCell.ts";
import { mapRects } from "./mapRects.ts";

/** How far away a homing projectile can find an enemy. */
const ENEMY_RADIUS = 4000;

/** What objects ask the map about their surroundings. Each question only searches the cells that matter. */
export abstract class MapQueries {
  /** Null until a map is loaded. */
  grid: Grid | null = null;
  /** The cells whose objects are updated in this step, and the cells that the screen shows. */
  readonly updateCells: GridCell[] = [];
  readonly cameraCells: GridCell[] = [];
  private readonly found: GameObject[] = [];

  // Ground and walls.

  /**
   * Returns the collider with the highest priority at a place. Colliders with any of the roles in the mask are ignored.
   */
  getColliderAt(x: number, y: number, ignoreMask = 0): CollisionPoly | null {
    asked.setXY(x, y);
    return this.getColliderUnder(asked, ignoreMask);
  }

  /**
   * Does the same as `getColliderAt`, for code that runs in every step: passing fractions as arguments would allocate
   * memory.
   */
  getColliderUnder(place: Readonly<Point>, ignoreMask: number): CollisionPoly | null {
    const colliders = this.getCollidersAt(place.x, place.y);
    let best: CollisionPoly | null = null;
    for (let index = 0; index < colliders.length; index++) {
      const collider = colliders[index]!;
      if (collider.has(ignoreMask) || !holds(collider, place.x, place.y)) continue;
      if (!best || collider.priority > best.priority) best = collider;
    }
    return best;
  }

  /** Does the same for a walking object, but first tries the collider on which it was last, whatever its roles. */
  getColliderAtCached(
    x: number,
    y: number,
    ignoreMask: number,
    last: CollisionPoly | null,
  ): CollisionPoly | null {
    return last && holds(last, x, y) ? last : this.getColliderAt(x, y, ignoreMask);
  }

  getAnyColliderAtCached(x: number, y: number, last: CollisionPoly | null): CollisionPoly | null {
    return this.getColliderAtCached(x, y, 0, last);
  }

  /** Returns the colliders of the cell around a place. They don't all contain the place itself. */
  getCollidersAt(x: number, y: number): readonly CollisionPoly[] {
    return this.grid?.getCell(this.grid.getCellIndex(x, y))?.colliders ?? NONE;
  }

  // Targets.

  getNearestTargetInRadius(
    point: Point,
    radius: number,
    excludedIds: readonly number[] = [],
    onlyEnemies = false,
  ): GameObject | null {
    const targets = this.getTargetsOnScreen();
    let nearest: GameObject | null = null;
    let smallest = radius * radius;
    for (let index = 0; index < targets.length; index++) {
      const target = targets[index]!;
      if (target.isImmune || target.hp <= 0 || (onlyEnemies && !target.isEnemy)) continue;
      if (excludedIds.includes(target.uniqueId)) continue;
      const distance = Utility.distanceSquaredBetweenPoints(point, target.position);
      if (distance >= smallest) continue;
      smallest = distance;
      nearest = target;
    }
    return nearest;
  }

  getNearestEnemyTarget(point: Point, excludedIds: readonly number[] = []): GameObject | null {
    return this.getNearestTargetInRadius(point, ENEMY_RADIUS, excludedIds, true);
  }

  /** Returns any target on the screen, even one that can't be hurt. */
  getRandomTarget(excludedIds: readonly number[] = []): GameObject | null {
    const targets = this.getTargetsOnScreen().filter(({ uniqueId }) => !excludedIds.includes(uniqueId));
    return targets[PlatformService.getRandom(targets.length)] ?? null;
  }

  /** The next query for targets reuses the returned list. */
  getTargetsOnScreen(): readonly GameObject[] {
    return this.collect(this.updateCells, isTarget);
  }

  /** The next query for targets reuses the returned list. */
  getEnemiesOnScreen(): readonly GameObject[] {
    return this.collect(this.cameraCells, isEnemyOnScreen);
  }

  getNearestEnemyOnScreen(asker: Entity, excluded: readonly Entity[]): GameObject | null {
    let nearest: GameObject | null = null;
    let smallest = Number.POSITIVE_INFINITY;
    for (const enemy of this.getEnemiesOnScreen()) {
      const distance = Utility.distanceSquaredBetweenPoints(asker.position, enemy.position);
      if (enemy === asker || distance >= smallest || excluded.includes(enemy)) continue;
      smallest = distance;
      nearest = enemy;
    }
    return nearest;
  }

  /** Lists each object once, even if it covers several cells. */
  private collect(cells: readonly GridCell[], isWanted: (object: GameObject) => boolean): GameObject[] {
    const { found } = this;
    let count = 0;
    for (let cell = 0; cell < cells.length; cell++) {
      const { collidable } = cells[cell]!;
      for (let index = 0; index < collidable.length; index++) {
        const object = collidable[index]!;
        if (isWanted(object) && !isAmong(found, count, object)) found[count++] = object;
      }
    }
    while (found.length > count) found.pop();
    return found;
  }
}

const asked = new Point();
const NONE: readonly CollisionPoly[] = [];

function isAmong(list: readonly GameObject[], count: number, object: GameObject): boolean {
  for (let index = 0; index < count; index++) if (list[index] === object) return true;
  return false;
}

/**
 * True if the collider contains the place. The collider then remembers the place for callers that only get the
 * collider.
 */
function holds(collider: CollisionPoly, x: number, y: number): boolean {
  if (!collider.isPointInside(x, y)) return false;
  collider.lastQueryX = x;
  collider.lastQueryY = y;
  return true;
}

function isTarget(object: GameObject): boolean {
  return object.targetable && object.isPositionInsideRect(mapRects.paint);
}

/** True if the object lies between the left and right edges of the screen, at any height. */
function isEnemyOnScreen(object: GameObject): boolean {
  const { rect: camera } = cameraView;
  if (!object.enemy || !object.targetable || object.hp <= 0) return false;
  const { left, right } = object.edges;
  return (left >= camera.left && left <= camera.right) || (right >= camera.left && right <= camera.right);
}
