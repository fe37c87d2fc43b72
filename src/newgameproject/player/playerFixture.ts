/*
 * Sets up a playable flight for tests without real assets: skeletons are made in memory, the
 * settings come from a short text, and the camera, view and managers are put into their static
 * places. startTestFlight has to run first, because the other helpers act on the current statics
 * and skip those that are null. After that, a test advances the game with stepFlight, or with
 * hold, which presses controls around the same steps.
 */
import { vi } from "vitest";
import { Camera2D } from "../../gamemanager/camera/Camera2D.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { loadTestMap } from "../../gamemanager/map/mapFixture.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { PlainView } from "../../gamemanager/views/viewFixture.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import type { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { openCollisionArea } from "../bullets/openCollisionArea.ts";
import type { Player } from "./Player.ts";
import { PlayerManager } from "./PlayerManager.ts";
import { PlayerQuery } from "./PlayerQuery.ts";
import "./playerKind.ts";

const ANIMATIONS = ["idle", "entry", "exit", "die", "heavyGunDie1", "heavyGunDie2", "heavyGunDieShock2"];

/**
 * Keys that are missing here, such as runSpeed, fall back to the defaults of the player's
 * settings.
 */
const CONFIG = "blinkCounterTime;0.05\nhurtBlinkTime;3\nthrowTime;3\ngravity;1\nmaxVelocityY;13\n";

/**
 * For tests: starts a flight with a plane of 100 x 80 in the middle of the screen, on a small map with these other
 * records.
 */
export function startTestFlight(attributes = "", ...others: Record<string, string>[]): Player {
  const seconds = Object.fromEntries(ANIMATIONS.map((name) => [name, 0.5]));
  const figure = makeSkeletonData({ boundingbox: boxAt(-50, -40, 50, 40) }, seconds);
  for (const body of ["loadPlayerSkinSkeleton", "loadPlayerAirSkeleton", "loadPlayerWaterSkeleton"] as const)
    vi.spyOn(SharedAssets, body).mockImplementation(() => makeResources(figure));
  // The settings are cached at their first read, so this text must be stored before the map
  // creates the player.
  AssetStore.put("Configs/GameObjects/Player/PlayerConfig.csv", CONFIG);
  GameManager.camera = new Camera2D();
  vi.spyOn(GameManager.camera.skeletonShake, "start").mockReturnValue();
  GameManager.currentView = new PlainView(500);
  // The player's factory adds the new player to the current query, so the query must exist before
  // the map loads; otherwise the player would be registered nowhere.
  PlayerQuery.current = new PlayerQuery();
  PlayerManager.current = new PlayerManager();
  const plane = {
    type: "GAMEOBJECT",
    name: "player",
    position: "(640,450,0)",
    bounds: "(-50,-40,50,40)",
    attributes,
  };
  CollisionManager.initLayers();
  const map = loadTestMap(plane, ...others);
  openCollisionArea(map);
  CameraController.initCamera(map);
  const player = PlayerQuery.current.getMainPlayer();
  if (!player) throw new Error("The map has no player.");
  return player;
}

export function stepFlight(count = 1): void {
  for (let done = 0; done < count; done++) {
    PlayerManager.current?.update();
    PolygonMap.currentMap?.update();
    CollisionManager.update();
  }
}

/** Returns the current player: the plane, or the ride that its pilot drives. */
export const getPlayer = (): Player | null => PlayerQuery.current?.getMainPlayer() ?? null;

/** Holds these controls for some steps. */
export function hold(steps: number, ...actions: TX4Action[]): void {
  for (const action of actions) getPlayer()?.actionPressed(action);
  stepFlight(steps);
  // The player is looked up again, because boarding or leaving a ride during the steps changes who
  // gets the release.
  for (const action of actions) getPlayer()?.actionReleased(action);
}
