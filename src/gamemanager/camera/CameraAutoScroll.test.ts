/*
 * Runs a real map with one scrolling camera and its path through the factory, which knows the name
 * only because the module is imported for its registration. Each step updates the map first and
 * `CameraController` second, so the camera sees where the scroller has just moved.
 */
import { afterEach, expect, test } from "vitest";
import { PlainObject } from "../entity/objectFixture.ts";
import { GameManager } from "../GameManager.ts";
import { type LevelPlayers, players } from "../map/LevelPlayers.ts";
import { loadTestMap } from "../map/mapFixture.ts";
import { PolygonMap } from "../map/PolygonMap.ts";
import { Camera2D } from "./Camera2D.ts";
import { CameraController } from "./CameraController.ts";
import "./CameraAutoScroll.ts";

afterEach(() => {
  PolygonMap._deallocateStatic();
  CameraController._deallocateStatic();
});

test("the camera follows its own path, then returns to the players", () => {
  GameManager.camera = new Camera2D();
  const player = new PlainObject(640, 612);
  players.current = { getMainPlayer: () => player } as Partial<LevelPlayers> as LevelPlayers;
  const map = loadTestMap(
    { type: "GAMEOBJECT", name: "CameraAutoScroll.1", position: "(0,0,0)", attributes: "speed=10;" },
    {
      type: "PATH",
      name: "tour",
      position: "(640,360,0)",
      vertices: "(0,0,0),(1000,0,0)",
      edges: "(0,1)",
      attributes: "belongsTo=CameraAutoScroll.1;",
    },
  );
  CameraController.initCamera(map);
  const run = (steps: number) => {
    for (let step = 0; step < steps; step++) {
      map.update();
      CameraController.update();
    }
    return CameraController.cameraRect.getCenterX();
  };
  expect(run(10)).toBe(640);
  map.entityByName.get("CameraAutoScroll.1")?.handleSwitchEventFloat(null, "activate", 1);
  // At speed 10, 50 steps lead from 640 to 640 + 500 = 1140. Another 60 would make 1100, more than
  // the path's 1000, so the path ends on the way and the camera is back at the player's 640.
  expect([run(50), run(60)]).toEqual([1140, 640]);
});
