/*
 * Checks where fallen players come back, using small maps of colliders and safe points. Most cases
 * go through `fall`, which loads a map, points the camera at the player, runs one step and asks
 * `Respawner` for the place. The last test sets the safe point by hand to reach the branch that
 * hurts a boss. Camera, map and safe points are static, so they are set up or cleared around each
 * test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Camera2D } from "../camera/Camera2D.ts";
import { CameraController } from "../camera/CameraController.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { GameManager } from "../GameManager.ts";
import { loadTestMap } from "../map/mapFixture.ts";
import { PolygonMap } from "../map/PolygonMap.ts";
import { Respawner } from "./Respawner.ts";
import "./SafePoint.ts";

beforeEach(() => {
  GameManager.camera = new Camera2D();
});
afterEach(() => {
  PolygonMap._deallocateStatic();
  CameraController._deallocateStatic();
  // A safe point left over from an earlier test would be tried before any ground.
  Respawner._initStatic();
});

/** A collider from left to right, with its top at this height. */
function ground(
  name: string,
  left: number,
  right: number,
  top: number,
  attributes = "",
): Record<string, string> {
  // From 400 to 600 gives x = 500 and half = 100.
  const [x, half] = [(left + right) / 2, (right - left) / 2];
  // Corners are relative to the position, so the ground reaches from its top to 40 units below.
  const corners = `(${-half},0,0),(${half},0,0),(${half},40,0),(${-half},40,0)`;
  return {
    type: "COLLIDER",
    name,
    position: `(${x},${top},0)`,
    bounds: `(${-half},0,${half},40)`,
    vertices: corners,
    edges: "(0,1),(1,2),(2,3),(3,0)",
    attributes,
  };
}

const safePoint = (x: number, attributes: string): Record<string, string> => ({
  type: "SPAWNPOINTPLAYER",
  name: "SpawnPointPlayer.1",
  position: `(${x},300,0)`,
  bounds: "(-50,-50,50,50)",
  attributes,
});

/**
 * Lets a player fall at (640, 612), while the camera shows the land from (0, 0) to (1280, 720). Returns where he comes
 * back.
 */
function fall(records: Record<string, string>[], floats = false) {
  // The order matters: `Respawner` reads the camera's view and the map's cells around it, so both
  // are updated before it is asked.
  const map = loadTestMap(...records);
  const player = new PlainObject(640, 612);
  CameraController.initCamera(map);
  CameraController.setTarget(player);
  CameraController.update();
  map.update();
  const { position, safePoint } = Respawner.getRespawnPosition(player, floats);
  return [position.x, position.y, safePoint];
}

// The last two numbers are the expected place. Long ground from 1000 to 3000 is visible up to
// 1280, so its middle is (1000 + 1280) / 2 = 1140. The ceiling fills 340 to 380, which blocks the
// check 25 units above the ground at 400. Ground at 150 lies within the upper 200 units and is
// skipped.
test.each<[string, Record<string, string>[], number, number]>([
  ["on the nearest ground", [ground("far", 100, 200, 500), ground("near", 400, 600, 400)], 500, 400],
  ["beside harmful ground", [ground("hurtCollider", 600, 700, 500), ground("far", 100, 200, 500)], 150, 500],
  [
    "not under a ceiling",
    [
      ground("ceiling", 400, 600, 340, "dontSpawn=;"),
      ground("low", 400, 600, 400),
      ground("far", 100, 200, 500),
    ],
    150,
    500,
  ],
  ["in the middle of the part of long ground that can be seen", [ground("long", 1000, 3000, 500)], 1140, 500],
  ["not near the upper edge, but in the middle of the screen", [ground("high", 100, 200, 150)], 640, 360],
  ["at a good place that has been seen", [safePoint(900, "activation=enterScreen;")], 900, 300],
  [
    "within the area that the level sets",
    [safePoint(200, "respawnArea=;"), ground("in", 150, 250, 310), ground("near", 600, 700, 500)],
    200,
    310,
  ],
])("a fallen player comes back %s", (_, records, x, y) => {
  expect(fall(records)).toEqual([x, y, null]);
});

test("a plane comes back where it crashed", () => {
  // Without `floats`, the same ground would bring the player back at (500, 400).
  expect(fall([ground("near", 400, 600, 400)], true)).toEqual([640, 612, null]);
});

test("a boss is hurt if his deadly ground covers the only good place", () => {
  const boss = new PlainObject();
  const plate = new PlainObject();
  boss.typeId = 4003;
  // The boss is looked up as the parent of the collider's owner, so a plate has to stand between
  // them.
  plate.parent = boss;
  const takeDamage = vi.spyOn(boss, "takeDamage");
  // The check 10 units below the safe point, at 310, hits this ground, which begins at 305.
  const map = loadTestMap(ground("deathCollider", 850, 950, 305, "damage=3;"));
  for (const collider of map.colliders) collider.ownerDecoration = plate;
  Respawner.lastSafePoint = new PlainObject(900, 300);
  // No ground lies under this player and deadly ground is no candidate, so only the covered safe
  // point is left.
  Respawner.getRespawnPosition(new PlainObject(100, 100), false);
  expect(takeDamage).toHaveBeenCalledExactlyOnceWith(expect.anything(), 3);
});
