/*
 * Checks the share of the way flown, with and without a boss, by moving the camera over a map.
 * `openMap` must run before `readWay`, because it stores the end of the way.
 */
import { afterEach, expect, test } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Enemy } from "../enemies/Enemy.ts";
import { flight } from "./flight.ts";
import { findEndOfWay, getWayFlown } from "./flightWay.ts";

let map: PolygonMap;

afterEach(() => {
  PolygonMap.currentMap = null;
});

function openMap(boss: Enemy | null) {
  map = new PolygonMap();
  PolygonMap.currentMap = map;
  map.bounds.setBounds(0, 0, 1280, 10_720);
  if (boss) map.enemies.add(boss);
  flight.endOfWay = findEndOfWay(map);
}

/** Returns the part of the way that is flown when the upper edge of the screen is at `top`. */
function readWay(top: number): number {
  CameraController.cameraRect.setBounds(0, top, 1280, 720);
  return getWayFlown();
}

test("the way flown grows from the lower edge of the map to its top", () => {
  openMap(null);
  // The map is 10,720 high and the screen 720, so the flight starts with `top` at 10,000.
  expect([10_000, 5000, 0].map(readWay)).toEqual([0, 0.5, 1]);
});

test("a boss at the end is the last quarter of the way, however far he flies on", () => {
  // Skips the constructor, so the test sets the fields itself.
  const boss: Enemy = Object.create(Enemy.prototype);
  Object.assign(boss, { isBoss: true, hp: 100, maxHp: 100, position: new Point(0, 6000) });
  openMap(boss);
  expect([10_000, 8000, 6000].map(readWay)).toEqual([0, 0.375, 0.75]);
  boss.position.y = 2000;
  boss.hp = 40;
  // With 60 of 100 hit points gone, 0.75 + 0.25 * 0.6 = 0.9. The stored end stays at 6000 though
  // the boss has moved.
  expect(readWay(2000)).toBe(0.9);
});
