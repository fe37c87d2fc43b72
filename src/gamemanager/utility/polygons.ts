import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";

/** A polygon that lies somewhere in the world. */
export interface PlacedPolygon {
  readonly position: Readonly<{ x: number; y: number }>;
  /** Relative to the position; the last vertex joins the first. */
  readonly vertices: readonly Point[];
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

export interface Bounded {
  getLeft(): number;
  getRight(): number;
  getTop(): number;
  getBottom(): number;
}

/** Writes down where the segments meet, if they do. End points count; parallel segments never meet. */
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

/** 0: in one line; 1 and 2: the two ways to turn. */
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
  let previous = xs.length - 1;
  for (let index = 0; index < xs.length; index++) {
    doubled += (at(xs, previous) + at(xs, index)) * (at(ys, previous) - at(ys, index));
    previous = index;
  }
  return Math.abs(doubled) / 2;
}

/** Sums the triangles of an index list over vertices of 5 floats, x and y first. */
export function sumTriangleAreas(
  vertices: ArrayLike<number>,
  indices: ArrayLike<number>,
  offset: number,
): number {
  let sum = 0;
  for (let index = 0; index + 2 < indices.length; index += 3) {
    const a = at(indices, index) * 5 + offset;
    const b = at(indices, index + 1) * 5 + offset;
    const c = at(indices, index + 2) * 5 + offset;
    const abX = at(vertices, b) - at(vertices, a);
    const abY = at(vertices, b + 1) - at(vertices, a + 1);
    const acX = at(vertices, c) - at(vertices, a);
    const acY = at(vertices, c + 1) - at(vertices, a + 1);
    sum += Math.abs(abX * acY - acX * abY) / 2;
  }
  return sum;
}

/** -1 when most corners turn clockwise on the screen, 1 when most turn the other way, else 0. */
export function polygonWinding(points: readonly ArrayLike<number>[]): number {
  if (points.length < 3) return 0;
  let turns = 0;
  for (let index = 0; index < points.length; index++) {
    const a = points[index] ?? [];
    const b = points[(index + 1) % points.length] ?? [];
    const c = points[(index + 2) % points.length] ?? [];
    const cross =
      (at(b, 0) - at(a, 0)) * (at(c, 1) - at(b, 1)) - (at(b, 1) - at(a, 1)) * (at(c, 0) - at(b, 0));
    turns += Math.sign(cross);
  }
  return turns === 0 ? 0 : -Math.sign(turns);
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

/** False for shapes with so many teeth that a straight line crosses more than 4 edges. */
export function isColliderShapeSimple(polygon: PlacedPolygon): boolean {
  const width = polygon.right - polygon.left;
  const height = polygon.bottom - polygon.top;
  for (let cut = 0; cut <= 15; cut++) {
    if (countEdgesCrossingX(polygon, polygon.left + (cut * width) / 15) > 4) return false;
    if (countEdgesCrossingY(polygon, polygon.top + (cut * height) / 15) > 4) return false;
  }
  return true;
}

/** Touching edges don't overlap. */
export function entityOverlapsRect(entity: Bounded, rect: Rect): boolean {
  return (
    entity.getLeft() < rect.right &&
    entity.getRight() > rect.left &&
    entity.getTop() < rect.bottom &&
    entity.getBottom() > rect.top
  );
}

function at(values: ArrayLike<number>, index: number): number {
  return values[index] ?? 0;
}
