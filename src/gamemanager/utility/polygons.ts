import { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";

export { sumTriangleAreas } from "../../platform/graphics/triangleAreas.ts";

/** A polygon at its place in the world. */
interface PlacedPolygon {
  readonly position: Readonly<{ x: number; y: number }>;
  /** Relative to the position. The last vertex is joined to the first. */
  readonly vertices: readonly Point[];
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

interface Bounded {
  getLeft(): number;
  getRight(): number;
  getTop(): number;
  getBottom(): number;
}

/**
 * Writes the crossing of two segments into `meeting`. Returns false if there is none. End points count; parallel
 * segments never cross.
 */
export function findSegmentIntersection(a1: Point, a2: Point, b1: Point, b2: Point, meeting: Point): boolean {
  const ax = a2.x - a1.x;
  const ay = a2.y - a1.y;
  const bx = b2.x - b1.x;
  const by = b2.y - b1.y;
  const denominator = by * ax - bx * ay;
  if (denominator === 0) return false;
  const a = (bx * (a1.y - b1.y) - by * (a1.x - b1.x)) / denominator;
  const b = (ax * (a1.y - b1.y) - ay * (a1.x - b1.x)) / denominator;
  if (a < 0 || a > 1 || b < 0 || b > 1) return false;
  meeting.setXYZ(a1.x + a * ax, a1.y + a * ay, 0);
  return true;
}

/**
 * Returns the crossing as a new point. Code that runs in every step should use the function above with a point of its
 * own.
 */
export function segmentIntersection(a1: Point, a2: Point, b1: Point, b2: Point): Point | null {
  return findSegmentIntersection(a1, a2, b1, b2, meeting) ? new Point(meeting.x, meeting.y) : null;
}

export function segmentIntersectionXY(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  x3: number,
  y3: number,
  x4: number,
  y4: number,
): Point | null {
  return segmentIntersection(new Point(x1, y1), new Point(x2, y2), new Point(x3, y3), new Point(x4, y4));
}

const meeting = new Point();

/** Returns 0 for three points on one line, and 1 or 2 for the two directions of a turn. */
export function orientation(p: Point, q: Point, r: Point): number {
  const cross = (q.y - p.y) * (r.x - q.x) - (r.y - q.y) * (q.x - p.x);
  return cross === 0 ? 0 : cross > 0 ? 1 : 2;
}

export function segmentsIntersect(a: Point, b: Point, c: Point, d: Point): boolean {
  const abc = orientation(a, b, c);
  const abd = orientation(a, b, d);
  const cda = orientation(c, d, a);
  const cdb = orientation(c, d, b);
  if (abc !== abd && cda !== cdb) return true;
  return (
    (abc === 0 && isInBox(c, a, b)) ||
    (abd === 0 && isInBox(d, a, b)) ||
    (cda === 0 && isInBox(a, c, d)) ||
    (cdb === 0 && isInBox(b, c, d))
  );
}

function isInBox(point: Point, a: Point, b: Point): boolean {
  return (
    point.x >= Math.min(a.x, b.x) &&
    point.x <= Math.max(a.x, b.x) &&
    point.y >= Math.min(a.y, b.y) &&
    point.y <= Math.max(a.y, b.y)
  );
}

export function isPointInsidePolygon(
  x: number,
  y: number,
  vertices: readonly Point[],
  offsetX: number,
  offsetY: number,
): boolean {
  const localX = x - offsetX;
  const localY = y - offsetY;
  let inside = false;
  let previous = vertices.at(-1);
  for (const vertex of vertices) {
    if (!vertex || !previous) break;
    if (
      vertex.y <= localY !== previous.y <= localY &&
      localX < ((previous.x - vertex.x) * (localY - vertex.y)) / (previous.y - vertex.y) + vertex.x
    ) {
      inside = !inside;
    }
    previous = vertex;
  }
  return inside;
}

export function polygonArea(xs: ArrayLike<number>, ys: ArrayLike<number>): number {
  let doubled = 0;
  for (let index = 0, previous = xs.length - 1; index < xs.length; previous = index++)
    doubled += (xs[previous]! + xs[index]!) * (ys[previous]! - ys[index]!);
  return Math.abs(doubled) / 2;
}

/** Returns -1 if most corners turn clockwise on the screen, 1 if most turn the other way, and otherwise 0. */
export function polygonWinding(points: readonly (readonly number[])[]): number {
  const { length } = points;
  if (length < 3) return 0;
  let turns = 0;
  for (let index = 0; index < length; index++) {
    const [ax = 0, ay = 0] = points[index]!;
    const [bx = 0, by = 0] = points[(index + 1) % length]!;
    const [cx = 0, cy = 0] = points[(index + 2) % length]!;
    turns += Math.sign((bx - ax) * (cy - by) - (by - ay) * (cx - bx));
  }
  return turns > 0 ? -1 : turns < 0 ? 1 : 0;
}

export function countEdgesCrossingX(polygon: PlacedPolygon, x: number): number {
  const line = x - polygon.position.x;
  return countCrossings(polygon.vertices, (vertex) => vertex.x - line);
}

export function countEdgesCrossingY(polygon: PlacedPolygon, y: number): number {
  const line = y - polygon.position.y;
  return countCrossings(polygon.vertices, (vertex) => vertex.y - line);
}

function countCrossings(vertices: readonly Point[], side: (vertex: Point) => number): number {
  let crossings = 0;
  let previous = vertices.at(-1);
  for (const vertex of vertices) {
    if (previous && side(previous) * side(vertex) < 0) crossings++;
    previous = vertex;
  }
  return crossings;
}

/** Returns false for jagged shapes, in which a straight line crosses more than 4 edges. */
export function isColliderShapeSimple(polygon: PlacedPolygon): boolean {
  const width = polygon.right - polygon.left;
  const height = polygon.bottom - polygon.top;
  for (let cut = 0; cut <= 15; cut++) {
    if (countEdgesCrossingX(polygon, polygon.left + (cut * width) / 15) > 4) return false;
    if (countEdgesCrossingY(polygon, polygon.top + (cut * height) / 15) > 4) return false;
  }
  return true;
}

/** True if the two overlap. Touching edges don't count. */
export function entityOverlapsRect(entity: Bounded, rect: Rect): boolean {
  return (
    entity.getLeft() < rect.right &&
    entity.getRight() > rect.left &&
    entity.getTop() < rect.bottom &&
    entity.getBottom() > rect.top
  );
}
