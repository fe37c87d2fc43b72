import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { Color } from "../../skeletal/Color.ts";
import type { Entity } from "../entity/Entity.ts";
import { level } from "../entity/EntityWorld.ts";
import type { Edges } from "../geometry/Edges.ts";
import { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Utility } from "../Utility.ts";
import { Collision } from "./Collision.ts";
import { CollisionAABB } from "./CollisionAABB.ts";
import { CollisionSkeleton } from "./CollisionSkeleton.ts";
import * as roles from "./colliderRoles.ts";
import {
  cutSegment,
  doOutlinesCross,
  liesInside,
  listCrossings,
  type Outline,
  paintOutline,
} from "./Outline.ts";
import { cutOutline } from "./outlineCuts.ts";

/** At most this many crossings with a line are found, which is enough for ground and walls. */
const MOST_CROSSINGS = 8;

/** Colours of the collision display. A collider with several roles gets the colour of the first one here. */
const ROLE_COLOURS: readonly (readonly [role: number, colour: Color])[] = [
  [roles.COLLIDER_IGNORE_ENEMY, new Color(0, 1, 0)],
  [roles.COLLIDER_IGNORE_PLAYER, new Color(0, 0, 1)],
  [roles.COLLIDER_DEATH, new Color(0, 0, 0)],
  [roles.COLLIDER_IGNORE_BULLETS, new Color(0, 0.4, 0.4)],
  [roles.COLLIDER_HURT, new Color(0.98, 0.1, 0.6)],
  [roles.COLLIDER_HURT_NO_COLLISION, new Color(0.98, 0.28, 0.63)],
];
const PLAIN_COLOUR = new Color(1, 0, 0);

/** A polygon: the ground and the walls of a level, or the shape of an object that isn't a box. */
export class CollisionPoly extends Collision {
  /** The corners are measured from this point. */
  readonly position: Point;
  /** The polygon's place before it is turned about another point. */
  readonly centre: Point;
  /**
   * The corners after all turns, measured from `position`. The last one joins the first. Call `updateBounds` after
   * changing them.
   */
  vertices: Point[] = [];
  /** The corners before any turn, measured from `position`. */
  private baseVertices: Point[] = [];
  /** The corners in the world, x and y in turn. */
  private outline = new Float64Array(0);
  readonly attributes: DictionaryKeyValue<string, string>;
  // These fields hold numbers from the start, as those of `Rect` do.
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;

  flags: number;
  readonly damage: number;
  /** If several colliders lie at one place, the one with the highest priority counts. */
  readonly priority: number;
  readonly playerSlidingSpeed: number;
  /** The place at which the level last found this collider. */
  lastQueryX = 0;
  lastQueryY = 0;
  /** The platform that the collider moves with. */
  ownerDecoration: Entity | null = null;
  /** True if that platform carries enemies along. */
  moveEnemy = false;
  /** The objects that stand on the collider. They add and remove themselves. */
  readonly riders = new Set<Entity>();
  /**
   * True if the outline is so jagged that a straight line crosses more than 4 edges. Developers then see a warning on
   * it.
   */
  tooManySides = false;
  readonly gridCells: number[] = [];

  private readonly crossings = new Array<number>(MOST_CROSSINGS).fill(Utility.LARGEST_FLOAT);
  private readonly slopedCrossings = new Array<number>(2 * MOST_CROSSINGS).fill(Utility.LARGEST_FLOAT);

  constructor(
    name: string,
    position: Point,
    vertices: readonly ArrayLike<number>[],
    left: number,
    right: number,
    top: number,
    bottom: number,
    attributes: DictionaryKeyValue<string, string> | null = null,
  ) {
    super();
    this.left = left;
    this.right = right;
    this.top = top;
    this.bottom = bottom;
    this.name = name;
    this.position = new Point(position);
    this.centre = new Point(position);
    this.attributes = attributes ?? new DictionaryKeyValue();
    const settings = roles.colliderSettings.read(name, this.attributes);
    this.flags = roles.getColliderFlags(name, settings);
    this.damage = settings.damage;
    this.priority = settings.priority;
    this.playerSlidingSpeed = settings.playerSlidingSpeed;
    this.setVertices(vertices);
  }

  /** Makes a separate collider in the same place. Its new name may give it other roles. */
  static copyOf(source: CollisionPoly, name: string): CollisionPoly {
    const vertices = source.vertices.map(({ x, y }) => [x, y]);
    const { position, left, right, top, bottom, attributes } = source;
    return new CollisionPoly(name, position, vertices, left, right, top, bottom, attributes);
  }

  /** True if the collider has at least one of these roles. */
  has(role: number): boolean {
    return (this.flags & role) !== 0;
  }

  setVertices(points: readonly ArrayLike<number>[]): void {
    this.vertices = points.map((point) => new Point(point[0], point[1]));
    this.baseVertices = this.vertices.map((vertex) => new Point(vertex));
    this.outline = new Float64Array(2 * points.length);
    this.updateOutline();
  }

  private updateOutline(): void {
    for (let index = 0; index < this.vertices.length; index++) {
      const { x, y } = this.vertices[index]!;
      this.outline[2 * index] = x + this.position.x;
      this.outline[2 * index + 1] = y + this.position.y;
    }
  }

  // Queries.

  override getLeft(): number {
    return this.left;
  }
  override getRight(): number {
    return this.right;
  }
  override getTop(): number {
    return this.top;
  }
  override getBottom(): number {
    return this.bottom;
  }

  override isPointInside(x: number, y: number): boolean {
    return this.left < x && x < this.right && this.top < y && y < this.bottom && this.hasInside(x, y);
  }

  containsPoint(x: number, y: number): boolean {
    return this.isPointInside(x, y);
  }

  private hasInside(x: number, y: number): boolean {
    return Utility.isPointInsidePolygon(x, y, this.vertices, this.position.x, this.position.y);
  }

  override cutSegment(a: Point, b: Point, hit: Point): boolean {
    return cutSegment(this.outline, a, b, hit);
  }

  override getIntersectionPoints(a: Point, b: Point): Point[] {
    return listCrossings(this.outline, a, b);
  }

  override intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean {
    return cutSegment(this.outline, a, b, hit, edgeStart, edgeEnd);
  }

  /** Returns where the outline crosses the height y, to find walls. Unused places hold the largest float. */
  getXIntersections(y: number): readonly number[] {
    return this.cut(1, y, this.crossings, false);
  }

  /** Returns the heights of the outline at x, to find the ground. Unused places hold the largest float. */
  getYIntersections(x: number): readonly number[] {
    return this.cut(0, x, this.crossings, false);
  }

  /**
   * Returns pairs: each x where the outline crosses the height y, and the slope of the edge there, from -90 to 90
   * degrees.
   */
  getXIntersectionsWithSlopes(y: number): readonly number[] {
    return this.cut(1, y, this.slopedCrossings, true);
  }

  /** Returns pairs: each height of the outline at x, and the slope of the edge there, from -90 to 90 degrees. */
  getYIntersectionsWithSlopes(x: number): readonly number[] {
    return this.cut(0, x, this.slopedCrossings, true);
  }

  /** Cuts the outline with a line and returns the given list, which the next call of the same kind reuses. */
  private cut(axis: 0 | 1, line: number, into: number[], withSlopes: boolean): readonly number[] {
    const isFull = cutOutline(this.outline, axis, line, into, withSlopes);
    if (isFull && Debug.isDebugActive) {
      Debug.log(`${this.name}: CANT FIND MORE THAN 8 INTERSECTION POINTS!!!!! ${line}`, LogTag.WARNING);
    }
    return into;
  }

  override getHorizontalExtent(y: number): readonly number[] {
    return this.getXIntersections(y);
  }

  override getVerticalExtent(x: number): readonly number[] {
    return this.getYIntersections(x);
  }

  /** Returns every place where the outlines of the two polygons cross. */
  getPolygonIntersections(other: CollisionPoly): Point[] {
    return this.vertices.flatMap((_, index) => {
      const start = this.getCorner(index);
      const end = this.getCorner((index + 1) % this.vertices.length);
      return other.getIntersectionPoints(start, end);
    });
  }

  private getCorner(index: number): Point {
    return new Point(this.outline[2 * index], this.outline[2 * index + 1]);
  }

  /** True if the segment from a to b meets the outline. */
  intersectsSegment(a: Point, b: Point): boolean {
    way[0] = a.x;
    way[1] = a.y;
    way[2] = b.x;
    way[3] = b.y;
    return doOutlinesCross(way, this.outline);
  }

  /** True if a part of the segment lies within the bounds. Segments that only touch them don't count. */
  segmentCrossesBounds(x1: number, y1: number, x2: number, y2: number): boolean {
    const { left, right, top, bottom } = this;
    if (Math.max(x1, x2) <= left || Math.min(x1, x2) >= right) return false;
    if (Math.max(y1, y2) <= top || Math.min(y1, y2) >= bottom) return false;
    // A straight line misses a box if all corners lie on the same side of the line.
    const side = (x: number, y: number) => (x2 - x1) * (y - y1) - (y2 - y1) * (x - x1);
    const sides = [side(left, top), side(right, top), side(right, bottom), side(left, bottom)];
    return Math.min(...sides) < 0 && Math.max(...sides) > 0;
  }

  /** Does the same as `intersectsSegment`, but is faster for segments that are far away. */
  intersectsLineXY(x1: number, y1: number, x2: number, y2: number): boolean {
    return (
      this.segmentCrossesBounds(x1, y1, x2, y2) &&
      this.intersectsSegment(new Point(x1, y1), new Point(x2, y2))
    );
  }

  copyBounds(edges: Edges): void {
    edges.left = this.left;
    edges.right = this.right;
    edges.top = this.top;
    edges.bottom = this.bottom;
  }

  overlapsRect(rect: Rect): boolean {
    return Utility.entityOverlapsRect(this, rect);
  }

  boundsOverlap(other: Pick<CollisionPoly, "left" | "right" | "top" | "bottom">): boolean {
    return (
      this.left < other.right && this.right > other.left && this.top < other.bottom && this.bottom > other.top
    );
  }

  override intersects(other: Collision): boolean {
    if (other instanceof CollisionAABB) {
      return this.boundsOverlap(other) && this.touches(other.getOutline(), other);
    }
    if (other instanceof CollisionPoly)
      return this.boundsOverlap(other) && this.touches(other.outline, other);
    if (other instanceof CollisionSkeleton) {
      const { polygons } = other.bounds;
      for (let index = 0; index < polygons.length; index++)
        if (this.touches(polygons[index]!, other)) return true;
      return false;
    }
    return other.intersects(this);
  }

  /** True if the two outlines cross, or if one shape lies inside the other. */
  private touches(outline: Outline, shape: Pick<Collision, "isPointInside">): boolean {
    return (
      doOutlinesCross(this.outline, outline) || liesInside(outline, this) || liesInside(this.outline, shape)
    );
  }

  // Movement.

  override update(): void {}

  setPosition(x: number, y: number): void {
    this.moveBy(x - this.position.x, y - this.position.y);
  }

  /** Moves a collider that belongs to the level's grid, and sorts it into its new cells. */
  translate(dx: number, dy: number): void {
    this.moveBy(dx, dy);
    level.current?.refreshColliderCells(this);
  }

  private moveBy(dx: number, dy: number): void {
    for (const point of [this.position, this.centre]) point.setXY(point.x + dx, point.y + dy);
    this.left += dx;
    this.right += dx;
    this.top += dy;
    this.bottom += dy;
    this.updateOutline();
  }

  /** Works out the bounds from the corners. */
  updateBounds(): void {
    this.updateOutline();
    this.left = this.top = Utility.LARGEST_FLOAT;
    this.right = this.bottom = -Utility.LARGEST_FLOAT;
    for (let index = 0; index < this.outline.length; index += 2) {
      const x = this.outline[index]!;
      const y = this.outline[index + 1]!;
      if (x < this.left) this.left = x;
      if (x > this.right) this.right = x;
      if (y < this.top) this.top = y;
      if (y > this.bottom) this.bottom = y;
    }
    if (this.gridCells.length > 0) level.current?.refreshColliderCells(this);
  }

  /** Turns the polygon to this angle, whatever its angle was. */
  rotate(angle: number): void {
    Utility.rotatePointsAboutOrigin(this.baseVertices, angle, this.vertices);
    this.updateBounds();
  }

  /** Turns the polygon to this angle, and swings it round the pivot, starting from `centre`. */
  rotateAbout(pivot: Point, angle: number): void {
    const { x, y } = this.centre;
    this.position.setXY(
      Utility.rotatePointX(pivot.x, pivot.y, x, y, angle),
      Utility.rotatePointY(pivot.x, pivot.y, x, y, angle),
    );
    this.rotate(angle);
  }

  override paint(batch: Batch, camera: Point): void {
    if (Debug.isDebugActive) this.paintDebug(batch, camera);
  }

  private paintDebug(batch: Batch, camera: Point): void {
    if (this.tooManySides) {
      const { x, y } = this.position;
      Bitmap.drawStringRedRelative(batch, "This Collider has too many sides", x, y + 30, camera);
    }
    const colour = ROLE_COLOURS.find(([role]) => this.has(role))?.[1] ?? PLAIN_COLOUR;
    paintOutline(batch, this.outline, 2, colour, camera);
    if (Debug.isDebugActivated("Collisions And Paths (C)")) {
      Bitmap.drawPointAtRelative(batch, this.centre, camera);
    }
  }
}

const way = new Float64Array(4);
