/*
 * Pins down the results of Utility's helpers for angles, geometry, lists, camera coordinates and
 * text, mostly as tables of input and expected output. The cases favour edges such as ties, empty
 * lists, wrap-around at 360 degrees and malformed numbers. The helpers are called without shared
 * setup, except for the camera test, which changes the global view and puts it back.
 */
import { expect, test } from "vitest";
import { cameraView } from "./camera/cameraView.ts";
import { Point } from "./geometry/Point.ts";
import { Utility } from "./Utility.ts";

const points = (...pairs: [number, number][]) => pairs.map(([x, y]) => new Point(x, y));

// The signed difference takes the short way through 0, so 350 to 10 is 20, and half a turn counts
// as -180. The distance has no sign: -90 and 810 lie 900 apart, which is two full turns and 180.
// Damping takes away a share, -8 * 0.75 = -6, but a small value such as 0.5 drops straight to 0. A
// pair has the same key in either order.
test.each([
  {
    name: "angleDifference",
    run: Utility.angleDifference,
    cases: [
      [350, 10, 20],
      [10, 350, -20],
      [0, 180, -180],
    ],
  },
  {
    name: "angleDistance",
    run: Utility.angleDistance,
    cases: [
      [350, 10, 20],
      [0, 180, 180],
      [-90, 810, 180],
    ],
  },
  {
    name: "dampToZero",
    run: Utility.dampToZero,
    cases: [
      [0.5, 0.5, 0],
      [-8, 0.25, -6],
    ],
  },
  {
    name: "pairKey",
    run: Utility.pairKey,
    cases: [
      [3, 5, 39],
      [5, 3, 39],
      [0, 0, 0],
    ],
  },
])("$name", ({ run, cases }) => {
  for (const [a = 0, b = 0, result] of cases) expect(run(a, b)).toBe(result);
});

test.each([
  [-360, 0],
  [720, 0],
  [-30, 330],
  [-1e-15, 0],
  [359.5, 359.5],
])("the direction %d is %d", (angle, result) => {
  // toBe tells -0 from 0, and -360 % 360 is -0 in JavaScript, so the result has to be a plain 0.
  // Likewise -1e-15 + 360 rounds to 360, yet 0 is expected: the range excludes 360.
  expect(Utility.normalizeAngle(angle)).toBe(result);
});

test("values approach a target from both sides and stop there", () => {
  // 9 + 3 would overshoot, so the result stops at 10.
  const moved = [
    Utility.moveTowards(9, 10, 3),
    Utility.moveTowards(10, 10, 3),
    Utility.moveTowards(0, -9, 3),
  ];
  expect(moved).toEqual([10, 10, -3]);
  // Halfway from 350 to 10 is 360, given as 0. A quarter of the way from 10 back to 350 is 10 - 5
  // = 5.
  expect([Utility.lerpAngle(350, 10, 0.5), Utility.lerpAngle(10, 350, 0.25)]).toEqual([0, 5]);
});

test("points turn anticlockwise on the screen, even if the result replaces the source", () => {
  const turning = points([20, 10]);
  // The point lies 10 to the right of the centre and ends 10 above it, since y grows downwards.
  // The same array is source and target, so both old coordinates must be read before either is
  // overwritten.
  Utility.rotatePoints(new Point(10, 10), turning, 90, turning);
  expect(turning[0]?.x).toBeCloseTo(10);
  expect(turning[0]?.y).toBeCloseTo(0);
  expect(Utility.angleBetweenPoints(10, 10, 10, 0)).toBe(90);
});

test("extremes and nearest values of lists", () => {
  // The all-negative list would fail if the search for the maximum began at 0. 4 and 8 are equally
  // near to 6, and the earlier one wins.
  expect([Utility.max([-5, -2, -9]), Utility.min([4, 3]), Utility.getClosestValue([1, 4, 8], 6)]).toEqual([
    -2, 3, 4,
  ]);
  // An empty list gives a huge number instead of an error.
  expect(Utility.min([])).toBeGreaterThan(3.4e38);
  // Only indexes 0 and 2 count: 4 is nearer to 6 than 1 is, and the exact matches at 1 and 3 are
  // passed over.
  expect(Utility.getClosestEvenIndex([1, 6, 4, 6], 6)).toBe(2);
  const places = [
    [0, 9],
    [3, 4],
    [4, 3],
  ];
  expect(Utility.getClosestPointIndex(places, new Point())).toBe(1);
});

test.each([
  { lie: "crosswise", second: [0, 10, 10, 0], meeting: "5 5", touch: true },
  { lie: "end to end", second: [10, 10, 20, 0], meeting: "10 10", touch: true },
  { lie: "apart", second: [11, 0, 11, 30], meeting: null, touch: false },
  { lie: "over each other", second: [5, 5, 20, 20], meeting: null, touch: true },
])("segments that lie $lie", ({ second: [x3 = 0, y3 = 0, x4 = 0, y4 = 0], meeting, touch }) => {
  const [start, end, from, to] = [new Point(0, 0), new Point(10, 10), new Point(x3, y3), new Point(x4, y4)];
  // Segments that overlap along a line share no single point, so this gives null although they
  // touch. A shared end does count as a meeting point.
  const place = Utility.segmentIntersection(start, end, from, to);
  expect(place && `${place.x} ${place.y}`).toBe(meeting);
  expect(Utility.segmentsIntersect(start, end, from, to)).toBe(touch);
});

test("recognizes a comb as too complex, and points inside a polygon", () => {
  const comb: [number, number][] = [];
  for (let tooth = 0; tooth < 3; tooth++)
    comb.push([0, tooth * 20], [90, tooth * 20], [90, tooth * 20 + 10], [10, tooth * 20 + 10]);
  comb.push([0, 50]);
  // The corners are relative to the position, and both outlines fill the same box of 90 by 50, so
  // only the outline makes the difference.
  const shape = { position: { x: 100, y: 100 }, left: 100, right: 190, top: 100, bottom: 150 };
  expect(Utility.isColliderShapeSimple({ ...shape, vertices: points(...comb) })).toBe(false);
  expect(
    Utility.isColliderShapeSimple({ ...shape, vertices: points([0, 0], [90, 0], [90, 50], [0, 50]) }),
  ).toBe(true);

  // The corner at (5, 10) cuts a notch into the arrow. (3, 10) lies in that notch: within the
  // bounding box, but outside the polygon.
  const arrow = points([0, 0], [10, 10], [0, 20], [5, 10]);
  const inside = (x: number, y: number) => Utility.isPointInsidePolygon(x + 100, y + 50, arrow, 100, 50);
  expect([inside(7, 10), inside(3, 10), inside(2, 3), inside(-1, 10)]).toEqual([true, false, true, false]);
});

test("the area of a polygon, and the direction in which its corners turn", () => {
  const [xs, ys] = [
    [0, 10, 10, 0],
    [0, 0, 5, 5],
  ];
  const corners = xs.map((x, index) => [x, ys[index] ?? 0]);
  expect(Utility.polygonArea(xs, ys)).toBe(50);
  // On the screen these corners run clockwise, which gives -1, and reversed they give 1. The last
  // two alone enclose no area, hence 0.
  expect([corners, corners.toReversed(), corners.slice(2)].map(Utility.polygonWinding)).toEqual([-1, 1, 0]);
});

test("the middle of the camera's view is the middle of the screen", () => {
  const { rect } = cameraView;
  // Copies the numbers, because the rect is shared and is changed in place below.
  const before = [rect.x, rect.y, rect.width, rect.height] as const;
  rect.setBounds(1000, 500, 640, 360);
  cameraView.zoom = 2;
  // At zoom 2 a view 640 wide fills 1280 pixels: (1320 - 1000) * 2 = 640.
  expect([1000, 1320, 1640].map(Utility.worldToScreenX)).toEqual([0, 640, 1280]);
  expect([500, 680, 860].map(Utility.worldToScreenY)).toEqual([0, 360, 720]);
  rect.setBounds(...before);
  cameraView.zoom = 1;
});

test.each([
  {
    shape: "a closed ring",
    edges: [
      [2, 0],
      [1, 2],
      [0, 1],
    ],
    order: [0, 2, 1],
  },
  {
    shape: "a chain whose later end lies further left",
    edges: [
      [0, 1],
      [2, 1],
      [2, 3],
    ],
    order: [3, 2, 1, 0],
  },
  { shape: "a broken chain", edges: [[0, 1]], order: [1, 0, 0, 0] },
])("the vertices of $shape follow its edges", ({ edges, order }) => {
  // x falls as the index grows, so in the chain corner 3 is the leftmost end and the walk starts
  // there. In the broken chain the single edge gives 1 and 0, and the places that were not reached
  // stay 0.
  const corners = [
    [9, 0],
    [8, 1],
    [7, 2],
    [6, 3],
  ].slice(0, order.length);
  expect(Utility.orderVerticesAlongEdgesWithIndices(corners, edges).indices).toEqual(order);
});

test("numbers are read from texts, and broken ones throw", () => {
  // An empty entry within a list text counts as 0, whereas parseFloats throws on an empty string.
  expect(Utility.parseFloatArray("[1,, 3.5]")).toEqual([1, 0, 3.5]);
  expect(Utility.parseIntArray(["-7", "+12"])).toEqual([-7, 12]);
  expect(() => Utility.parseFloats(["1", ""])).toThrow();
  // The last text is a whole number, but too large for 32 bits.
  for (const text of ["1.5", "", "99999999999"]) expect(() => Utility.parseIntArray([text])).toThrow();
  // Entries that don't split into exactly two parts are skipped, spaces are trimmed, and a later
  // value replaces an earlier one for the same key.
  expect(Utility.parseKeyValuePairs(["a = 1", "b", "c=2=3", "a=4"], "=").toString()).toBe("{a=4}");
});

test.each([
  [113.8, "113", "113.8"],
  [9999, "9999", "9999"],
  [12345, "12K", "12.345K"],
  [999999, "999K", "999.999K"],
  [2500000, "2M", "2.5M"],
  [1000000000, "1B", "1B"],
])("%d is shortened", (value, whole, exact) => {
  // The short form cuts off instead of rounding, so 999999 stays 999K and doesn't become 1000K.
  // The exact form keeps the decimals.
  expect(Utility.formatLargeNumber(value)).toBe(whole);
  expect(Utility.formatCompactDecimal(`${value}`)).toBe(exact);
});

test("an action of a button may have no parameter", () => {
  // A comma separates actions and ">" sets off the parameter. The second argument is passed on to
  // the callback with each action.
  const actions = Utility.parseButtonActions("open>shop,close", "button", (...parts) => parts);
  expect(actions).toEqual([
    ["open", "shop", "button"],
    ["close", null, "button"],
  ]);
});
