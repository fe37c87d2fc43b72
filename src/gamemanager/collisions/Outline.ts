import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { ColorValue } from "../../skeletal/Color.ts";
import { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import type { Collision } from "./Collision.ts";

/**
 * A closed polygon: x and y of each corner in turn. Typed arrays are used because reading fractions from plain lists
 * allocates memory.
 */
export type Outline = Float32Array | Float64Array;

const ownStart = new Point();
const ownEnd = new Point();
const otherStart = new Point();
const otherEnd = new Point();
const crossing = new Point();

/**
 * Does the work of `Collision.cutSegment` and, with points for the edge's ends, of `Collision.intersectsLine`. After
 * calls for several outlines, `hit` is the nearest crossing.
 */
export function cutSegment(
  outline: Outline,
  a: Point,
  b: Point,
  hit: Point,
  edgeStart?: Point,
  edgeEnd?: Point,
): boolean {
  let isCut = false;
  for (let corner = 0; corner < outline.length; corner += 2) {
    readEdge(outline, corner, ownStart, ownEnd);
    if (!Utility.findSegmentIntersection(ownStart, ownEnd, a, b, crossing)) continue;
    isCut = true;
    if (Utility.distanceSquaredBetweenPoints(a, crossing) > Utility.distanceSquaredBetweenPoints(a, hit))
      continue;
    hit.setPoint(crossing);
    edgeStart?.setPoint(ownStart);
    edgeEnd?.setPoint(ownEnd);
  }
  return isCut;
}

/** Returns every place where the segment from a to b meets the outline, edge by edge. */
export function listCrossings(outline: Outline, a: Point, b: Point): Point[] {
  const crossings: Point[] = [];
  for (let corner = 0; corner < outline.length; corner += 2) {
    readEdge(outline, corner, ownStart, ownEnd);
    const found = Utility.segmentIntersection(ownStart, ownEnd, a, b);
    if (found) crossings.push(found);
  }
  return crossings;
}

/** True if any two edges meet. A shared point is enough. */
export function doOutlinesCross(outline: Outline, other: Outline): boolean {
  for (let corner = 0; corner < outline.length; corner += 2) {
    readEdge(outline, corner, ownStart, ownEnd);
    for (let otherCorner = 0; otherCorner < other.length; otherCorner += 2) {
      readEdge(other, otherCorner, otherStart, otherEnd);
      if (Utility.segmentsIntersect(ownStart, ownEnd, otherStart, otherEnd)) return true;
    }
  }
  return false;
}

/** True if the outline lies inside the shape. The two must not cross, so testing one corner is enough. */
export function liesInside(outline: Outline, shape: Pick<Collision, "isPointInside">): boolean {
  return outline.length > 0 && shape.isPointInside(at(outline, 0), at(outline, 1));
}

/** Reads the edge that begins at a corner. The last edge leads back to the first corner. */
function readEdge(outline: Outline, corner: number, start: Point, end: Point): void {
  const next = (corner + 2) % outline.length;
  start.x = at(outline, corner);
  start.y = at(outline, corner + 1);
  end.x = at(outline, next);
  end.y = at(outline, next + 1);
}

/** Draws the outline while the developers' collision display is on. */
export function paintOutline(
  batch: Batch,
  outline: Outline,
  thickness: number,
  colour: Readonly<ColorValue>,
  camera: Point,
): void {
  if (!Debug.isDebugActivated("Collisions And Paths (C)")) return;
  const channel = (part: number) => Math.trunc(part * 255);
  Bitmap.drawPolygon(
    batch,
    outline,
    thickness,
    outline.length / 2,
    channel(colour.r),
    channel(colour.g),
    channel(colour.b),
    channel(colour.a),
    -camera.x,
    -camera.y,
  );
}

function at(outline: Outline, index: number): number {
  return outline[index]!;
}
