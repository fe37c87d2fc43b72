/*
 * Advances a running flight by one step, calling each system once in a fixed order. The map moves
 * in two passes with the stopping detector between them, and camera, collisions and score follow,
 * so they work with the positions of this step.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import { BigHealthBars } from "../../gamemanager/entity/BigHealthBars.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { PlayerManager } from "../player/PlayerManager.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { flight } from "./flight.ts";
import { endOverdueTrial } from "./flightClock.ts";

/** One step of the flight itself. Some overlays let it go on below them. */
export function updateGameplay(): void {
  // Read once, so that both map passes get the same map even if a call between them replaces the
  // current one.
  const map = PolygonMap.currentMap;
  PlayerManager.current?.update();
  KeyboardController.updateControllers();
  map?.update();
  flight.stoppingDetector?.update(TimeScales.worldTimeScale);
  map?.lateUpdate();
  CameraController.update();
  CollisionManager.update();
  ScoreManager.update();
  endOverdueTrial();
  BigHealthBars.bigHealthBar?.update();
  BigHealthBars.bigHealthBarLeft?.update();
}
