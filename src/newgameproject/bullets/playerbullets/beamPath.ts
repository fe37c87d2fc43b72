import type { Collision } from "../../../gamemanager/collisions/Collision.ts";
import { CollisionManager } from "../../../gamemanager/collisions/CollisionManager.ts";
import type { CollisionPoly } from "../../../gamemanager/collisions/CollisionPoly.ts";
import {
  COLLIDER_IGNORE_BULLETS,
  COLLIDER_IGNORE_PLAYER_BULLETS,
} from "../../../gamemanager/collisions/colliderRoles.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../../gamemanager/geometry/Rect.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../../gamemanager/Utility.ts";

const end = new Point();
const hit = new Point();

/** Sets the outline of a beam: a band along its way. */
export function layBand(
  outline: CollisionPoly,
  from: Readonly<Point>,
  direction: Readonly<Point>,
  length: number,
  halfWidth: number,
): void {
  const sideX = -direction.y * halfWidth;
  const sideY = direction.x * halfWidth;
  const endX = direction.x * length;
  const endY = direction.y * length;
  outline.position.setPoint(from);
  outline.vertices[0]!.setXY(-sideX, -sideY);
  outline.vertices[1]!.setXY(sideX, sideY);
  outline.vertices[2]!.setXY(endX + sideX, endY + sideY);
  outline.vertices[3]!.setXY(endX - sideX, endY - sideY);
  outline.updateBounds();
}

/** Returns how far a ray goes before it leaves the rectangle. `direction` has the length 1. */
export function findEdgeDistance(from: Readonly<Point>, direction: Readonly<Point>, rect: Rect): number {
  const across = direction.x > 0 ? rect.right - from.x : rect.left - from.x;
  const down = direction.y > 0 ? rect.bottom - from.y : rect.top - from.y;
  const alongX = Math.abs(direction.x) < 1e-6 ? Number.POSITIVE_INFINITY : across / direction.x;
  const alongY = Math.abs(direction.y) < 1e-6 ? Number.POSITIVE_INFINITY : down / direction.y;
  return Math.max(0, Math.min(alongX, alongY));
}

/** Returns how far a beam of the player gets before a wall or an enemy stops it, or `reach` if nothing does. */
export function findBeamLength(
  from: Point,
  direction: Readonly<Point>,
  reach: number,
  beam: CollisionPoly,
): number {
  end.setXY(from.x + direction.x * reach, from.y + direction.y * reach);
  let length = reach;
  const cells = PolygonMap.currentMap?.updateCells ?? [];
  for (let cell = 0; cell < cells.length; cell++) {
    const { colliders, collidable } = cells[cell]!;
    for (let index = 0; index < colliders.length; index++) {
      const wall = colliders[index]!;
      if (!wall.has(COLLIDER_IGNORE_BULLETS | COLLIDER_IGNORE_PLAYER_BULLETS) && beam.boundsOverlap(wall))
        length = Math.min(length, findCrossing(wall, from, end));
    }
    for (let index = 0; index < collidable.length; index++) {
      const object = collidable[index]!;
      const { collision, bullet, edges } = object;
      // Check the hit points last, because reading them from many classes allocates memory.
      if (collision && !bullet && beam.boundsOverlap(edges) && canHit(beam, collision) && object.hp > 0)
        length = Math.min(length, findTouch(collision, from, end, direction));
    }
  }
  return length;
}

const canHit = (beam: CollisionPoly, other: Collision) =>
  CollisionManager.doLayersCollide(beam.layer, other.layer) && beam.intersects(other);

/** Returns how far along a beam it touches a thing. The beam is wide, so its middle may miss the thing. */
export function findTouch(shape: Collision, from: Point, to: Point, direction: Readonly<Point>): number {
  const crossing = findCrossing(shape, from, to);
  if (crossing !== Number.POSITIVE_INFINITY) return crossing;
  const ahead =
    ((shape.getLeft() + shape.getRight()) / 2 - from.x) * direction.x +
    ((shape.getTop() + shape.getBottom()) / 2 - from.y) * direction.y;
  return Math.max(0, ahead);
}

/** Returns the distance to the nearest point where the ray meets the outline, or infinity if it misses. */
function findCrossing(shape: Collision, from: Point, to: Point): number {
  hit.setPoint(to);
  return shape.cutSegment(from, to, hit)
    ? Utility.distanceBetweenPoints(hit, from)
    : Number.POSITIVE_INFINITY;
}
