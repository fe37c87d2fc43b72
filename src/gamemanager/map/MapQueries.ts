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

/** How far a projectile that looks for an enemy sees. */
const ENEMY_RADIUS = 4000;

/** What objects ask the map about their surroundings. Only the cells of the grid that matter are looked at. */
export abstract class MapQueries {
  /** Null until a map is loaded. */
  grid: Grid | null = null;
  /** The cells in which objects live in this step, and those that the screen shows. */
  readonly updateCells: GridCell[] = [];
  readonly cameraCells: GridCell[] = [];
  private readonly found: GameObject[] = [];

  // Ground and walls.

  /** The collider at a place that counts most. Those that have any of the roles in the mask are passed over. */
  getColliderAt(x: number, y: number, ignoreMask = 0): CollisionPoly | null {
    asked.setXY(x, y);
    return this.getColliderUnder(asked, ignoreMask);
  }

  /** The same for those who ask in every step: fractions that are handed over leave garbage behind. */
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

  /** For somebody who walks: first looks whether he is still in the same collider, whatever its roles. */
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

  /** Everything that may lie at a place: the colliders of its cell. */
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

  /** May also choose what can't be hurt. */
  getRandomTarget(excludedIds: readonly number[] = []): GameObject | null {
    const targets = this.getTargetsOnScreen().filter(({ uniqueId }) => !excludedIds.includes(uniqueId));
    return targets[PlatformService.getRandom(targets.length)] ?? null;
  }

  /** The list is used again by the next question about targets. */
  getTargetsOnScreen(): readonly GameObject[] {
    return this.collect(this.updateCells, isTarget);
  }

  /** The list is used again by the next question about targets. */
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

  /** Each object once, however many cells it covers. */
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

/** Remembers the place on the collider, for those who are told only which collider it was. */
function holds(collider: CollisionPoly, x: number, y: number): boolean {
  if (!collider.isPointInside(x, y)) return false;
  collider.lastQueryX = x;
  collider.lastQueryY = y;
  return true;
}

function isTarget(object: GameObject): boolean {
  return object.targetable && object.isPositionInsideRect(mapRects.paint);
}

/** Reaches into the screen from the side, however high it flies. */
function isEnemyOnScreen(object: GameObject): boolean {
  const { rect: camera } = cameraView;
  if (!object.enemy || !object.targetable || object.hp <= 0) return false;
  const { left, right } = object.edges;
  return (left >= camera.left && left <= camera.right) || (right >= camera.left && right <= camera.right);
}
