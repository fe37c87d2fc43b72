/*
 * Moves the camera up a tall map and checks the share of the way that results.
 */
import { expect, test } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { getWayFlown } from "./flightWay.ts";

test("the way flown grows from the lower edge of the map to its top", () => {
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  map.bounds.setBounds(0, 0, 1280, 10_720);
  const parts = [10_000, 5000, 0].map((top) => {
    CameraController.cameraRect.setBounds(0, top, 1280, 720);
    return getWayFlown();
  });
  // Cleared before the checks, so that a failing one leaves no map behind.
  PolygonMap.currentMap = null;
  expect(parts[0]).toBeLessThan(parts[1] ?? 0);
  expect(parts[2]).toBe(1);
});
