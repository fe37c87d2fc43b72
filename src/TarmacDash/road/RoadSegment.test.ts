/*
 * Checks road segments against numbers worked out by hand: positions on a closed track, projection
 * to the screen and back, lanes in bends, and the camera's reach. Most cases pass their inputs as
 * arguments. The last test writes to the static fields of `TarmacDashMap` instead, and they keep
 * its values afterwards.
 */
import { expect, test } from "vitest";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { ProjectedPoint } from "./ProjectedPoint.ts";
import { RoadSegment } from "./RoadSegment.ts";
import { RoadSegmentEdge } from "./RoadSegmentEdge.ts";
import { WrapAroundFloat } from "./WrapAroundFloat.ts";

// A sum equal to the limit already counts as a lap. Going back over the start doesn't: 10 - 30 =
// -20 becomes 980 without the flag.
test.each([
  { from: 950, by: 49, to: 999, laps: false },
  { from: 950, by: 50, to: 0, laps: true },
  { from: 950, by: 70, to: 20, laps: true },
  { from: 10, by: 2500, to: 510, laps: true },
  { from: 10, by: -30, to: 980, laps: false },
])("on a track of 1000, $by from $from leads to $to", ({ from, by, to, laps }) => {
  const flag = new WrapAroundFloat();
  expect(RoadSegment.wrapAddCountingLap(from, by, 1000, flag)).toBe(to);
  expect(flag.wrapped).toBe(laps);
});

test("the edge of a segment is projected without rounding to whole pixels", () => {
  const edge = new RoadSegmentEdge(0, 5200);
  RoadSegment.project(edge, new Point(1000, 3200, 2000));
  expect(edge.cameraZ).toBe(3200);
  expect(edge.screenX).toBeCloseTo(640 - (0.8391 * 1000 * 640) / 3200, 2);
  expect(edge.screenY).toBeCloseTo(360 + 0.8391 * 360, 2);
  expect(edge.screenWidth).toBeCloseTo((0.8391 * 3500 * 640) / 3200, 2);
});

test("a point on the screen can be turned back into its place on the road", () => {
  const point = new ProjectedPoint().set(1234, 567, 9000);
  RoadSegment.projectObject(point, new Point(300, 3000, 2000));
  expect(point).toMatchObject({ x: 712, y: 465, z: 7000 });
  // This works from the unrounded place. The whole pixel 712 would lead back to about x = 1239,
  // not 1234.
  RoadSegment.unproject(point, 300, 3000);
  expect(point).toMatchObject({ x: 1234, y: 567 });
});

test.each([
  { bend: "straight", curve: 0, lanes: [-0.6, -0.3, 0, 0.3, 0.6], speed: 1 },
  { bend: "full right", curve: 4, lanes: [0.3, 0.3, 0.6, 0.6, 0.6], speed: 0.9 },
  { bend: "full left", curve: -4, lanes: [-0.6, -0.6, -0.6, -0.3, -0.3], speed: 0.9 },
  { bend: "half left", curve: -2, lanes: [-0.6, -0.45, -0.3, 0, 0.15], speed: 0.95 },
])("lanes cut a $bend bend", ({ curve, lanes, speed }) => {
  // The piece's bend needs the sign of the curve, since the quotient |curve| / piece steers the
  // lanes. For -2 of -4 it is -0.5, which moves the lane at 0.6 halfway to -0.3, to 0.15.
  const segment = new RoadSegment(0, curve, curve < 0 ? -4 : 4, 0, 0);
  expect(segment.raceLine.map(({ x }) => x)).toEqual(lanes.map((x) => expect.closeTo(x)));
  expect(segment.laneSpeedFactor(2)).toBeCloseTo(speed);
});

// From 95,500 the camera is over segment 95, so segment 64 is 64 - 95 + 100 = 69 ahead.
test.each([
  { position: 0, seen: [1, 69], hidden: [0, 70, 99] },
  { position: 95_500, seen: [96, 0, 64], hidden: [95, 65, 94] },
])(
  "from $position the camera reaches 69 segments ahead, across the start line",
  ({ position, seen, hidden }) => {
    TarmacDashMap.trackLength = 100_000;
    TarmacDashMap.position = position;
    const isVisible = (index: number) => new RoadSegment(index, 0, 0, 0, 0).isVisible();
    expect(seen.map(isVisible)).toEqual(seen.map(() => true));
    expect(hidden.map(isVisible)).toEqual(hidden.map(() => false));
  },
);
