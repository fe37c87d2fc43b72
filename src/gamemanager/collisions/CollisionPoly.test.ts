/*
 * Tests polygon colliders through their public methods: cuts with lines, turns, roles and contacts
 * with other shapes. `makePoly` builds each polygon, and most tests run through a table of cases
 * whose expected values follow from simple corners. The y axis points down, so `top` is the
 * smaller number.
 */
import { beforeAll, expect, test } from "vitest";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import { CollisionAABB } from "./CollisionAABB.ts";
import { CollisionManager } from "./CollisionManager.ts";
import { CollisionPoly } from "./CollisionPoly.ts";
import * as roles from "./colliderRoles.ts";

beforeAll(() => CollisionManager.initLayers());

type Corner = readonly [x: number, y: number];

const SQUARE: readonly Corner[] = [
  [0, 0],
  [100, 0],
  [100, 100],
  [0, 100],
];

/**
 * Places the corners relative to x and y. The default square at (50, 50) therefore reaches from 50
 * to 150 on both axes.
 */
function makePoly(
  x: number,
  y: number,
  corners = SQUARE,
  name = "floor",
  attributes: string[] = [],
): CollisionPoly {
  const pairs = new DictionaryKeyValue<string, string>();
  for (const attribute of attributes) pairs.put(attribute, "");
  const poly = new CollisionPoly(name, new Point(x, y), corners, 0, 0, 0, 0, pairs);
  // The constructor got zeros as bounds. Without this call, `intersects` and
  // `segmentCrossesBounds` would work with an empty box at the origin.
  poly.updateBounds();
  return poly;
}

/** Leaves out unused places. Adding 0 turns -0 into 0, which tests tell apart. */
const found = (values: readonly number[]) =>
  values.filter((value) => value !== Utility.LARGEST_FLOAT).map((value) => value + 0);
/**
 * Rounding removes the tiny errors that turning by sines and cosines can leave.
 */
const edges = ({ left, top, right, bottom }: CollisionPoly) =>
  [left, top, right, bottom].map((value) => Math.round(value) + 0);

test("a vertical line meets the ground once on each side, even exactly below a corner", () => {
  const square = makePoly(50, 50);
  const peak = makePoly(0, 0, [
    [0, 100],
    [50, 50],
    [100, 100],
  ]);
  // Of the two ends of an edge, only the one with the larger x counts. At 50 the square's top and
  // bottom edges just begin, which gives nothing, and at 150 they end, which gives both heights.
  // The tip of the peak at 50 counts for its left edge only, so it appears once.
  const cases: [CollisionPoly, number, number[]][] = [
    [square, 100, [50, 150]],
    [square, 50, []],
    [square, 150, [50, 150]],
    [peak, 50, [50, 100]],
    [peak, 25, [75, 100]],
  ];
  for (const [poly, x, heights] of cases)
    expect(found(poly.getYIntersections(x)), `at ${x}`).toEqual(heights);
  // The left side climbs from (0, 100) to (50, 50), so at 25 its height is 75 and its slope -45.
  // The flat base follows with 100 and 0.
  expect(found(peak.getYIntersectionsWithSlopes(25))).toEqual([75, -45, 100, 0]);
  // The right wall comes before the left one, in the order of the corners, so callers can't expect
  // sorted crossings.
  expect(found(square.getXIntersectionsWithSlopes(100))).toEqual([150, 90, 50, 90]);
});

test("a collider turns to the given angle, not by it, and swings round its platform", () => {
  const plank = makePoly(100, 0, [
    [0, 0],
    [40, 0],
    [40, 10],
    [0, 10],
  ]);
  plank.rotate(90);
  plank.rotate(90);
  // Turning by 90 degrees twice would give 60, -10, 100, 0 instead.
  expect(edges(plank)).toEqual([100, -40, 110, 0]);
  plank.rotateAbout(new Point(0, 0), 180);
  expect(edges(plank)).toEqual([-140, -10, -100, 0]);
  // The swing starts from `centre`, which is still (100, 0), and not from `position`, which the
  // last call moved to (-100, 0). Angle 0 therefore restores the first place.
  plank.rotateAbout(new Point(0, 0), 0);
  expect(edges(plank)).toEqual([100, 0, 140, 10]);
});

test("a collider gets its roles from its name and attributes", () => {
  const cases: [name: string, attributes: string[], has: number, hasNot: number][] = [
    ["HurtColliderShock.1", [], roles.COLLIDER_HURT | roles.COLLIDER_SHOCK, roles.COLLIDER_DEATH],
    ["hurtNoCollisionCollider", [], roles.COLLIDER_HURT_NO_COLLISION, roles.COLLIDER_HURT],
    ["floor", ["killVFX"], roles.COLLIDER_IGNORE_ENEMY_BULLETS, roles.COLLIDER_SHOCK],
    ["shock", ["ignoreTopCollision"], roles.COLLIDER_IGNORE_TOP, roles.COLLIDER_SHOCK],
  ];
  for (const [name, attributes, has, hasNot] of cases) {
    const { flags } = makePoly(0, 0, SQUARE, name, attributes);
    // The first number equals `has` only if all its roles are set, which is stricter than
    // `CollisionPoly.has`.
    expect([flags & has, flags & hasNot], name).toEqual([has, 0]);
  }
});

test("a polygon touches shapes that it crosses, contains or lies in", () => {
  const triangle = makePoly(0, 0, [
    [0, 0],
    [100, 0],
    [0, 100],
  ]);
  // The long side of the triangle is the line x + y = 100. The box at (80, 80) overlaps the
  // triangle's bounds, but its nearest corner (75, 75) has the sum 150 and lies beyond that side.
  // In the second and fourth cases no edges cross, so only the tests for containment can find the
  // contact.
  const cases: [x: number, y: number, size: number, touch: boolean][] = [
    [0, 50, 10, true],
    [20, 20, 10, true],
    [80, 80, 10, false],
    [50, 50, 400, true],
    [200, 0, 10, false],
  ];
  for (const [x, y, size, touch] of cases) {
    const box = new CollisionAABB(new PlainObject(x, y));
    box.setSize(size, size);
    const half = size / 2;
    const square = makePoly(x, y, [
      [-half, -half],
      [half, -half],
      [half, half],
      [-half, half],
    ]);
    // Each pair is tested both ways round, because each class has its own `intersects`.
    for (const other of [box, square]) {
      expect(triangle.intersects(other), `${x}, ${y}, ${size}`).toBe(touch);
      expect(other.intersects(triangle), `${x}, ${y}, ${size}`).toBe(touch);
    }
  }
});

test("a segment can meet an outline, only its bounds, or neither", () => {
  const triangle = makePoly(10, 0, [
    [0, 0],
    [100, 0],
    [0, 100],
  ]);
  // The triangle's long side is x + y = 110 here. The third segment has the sum 160 throughout, so
  // it stays in the empty half of the bounds. The fourth has the sum 5, while the nearest corner
  // of the bounds, (10, 0), has 10: its x and y ranges overlap the bounds, and only the comparison
  // of sides rules it out.
  const cases: [from: Corner, to: Corner, meetings: number, inBounds: boolean][] = [
    [[0, 10], [120, 10], 2, true],
    [[20, -10], [20, 10], 1, true],
    [[70, 90], [100, 60], 0, true],
    [[-10, 15], [15, -10], 0, false],
    [[0, -5], [120, -5], 0, false],
  ];
  for (const [from, to, meetings, inBounds] of cases) {
    const way = `${from} to ${to}`;
    expect(triangle.getIntersectionPoints(new Point(from), new Point(to)), way).toHaveLength(meetings);
    expect(triangle.intersectsLineXY(...from, ...to), way).toBe(meetings > 0);
    expect(triangle.segmentCrossesBounds(...from, ...to), way).toBe(inBounds);
  }
  const crossed = triangle.getPolygonIntersections(makePoly(-50, 40));
  // The points follow the triangle's edges: the long side leaves the square at x = 50, then the
  // left side meets the square's top at y = 40.
  expect(crossed.map(String)).toEqual(["(50, 60, 0)", "(10, 40, 0)"]);
});
