/*
 * Puts the plane at a known place under a moved camera and checks that makeWay compares positions
 * on the screen, not on the map.
 */
import { afterEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { startTestFlight } from "../player/playerFixture.ts";
import { makeWay } from "./makeWay.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a button turns clear while the player flies behind it, wherever the camera is", () => {
  const plane = startTestFlight();
  CameraController.cameraRect.setBounds(1000, 500, 640, 360);
  const seeKeyAt = (x: number, y: number) => makeWay(x, y, 40, 40);
  plane.setPosition([1030, 680]);
  expect(seeKeyAt(48, 360)).toBeLessThan(100);
  // Each of these parts differs from the first along one axis only, and a wide gap on either axis
  // keeps it opaque.
  expect([seeKeyAt(48, 620), seeKeyAt(400, 360)]).toEqual([255, 255]);
});
