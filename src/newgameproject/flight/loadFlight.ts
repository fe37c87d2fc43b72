import { prepareGadgets } from "../boosters/gadgets.ts";
import { openCollisionArea } from "../bullets/openCollisionArea.ts";
import "./mapKinds.ts";
import { VFX } from "../../gamemanager/animation/VFX.ts";
import { scrollOnFrom } from "../../gamemanager/camera/CameraAutoScroll.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { initializeEntities, loadMap } from "../../gamemanager/map/loadMap.ts";
import { MapType, PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { playerHandGrenades } from "../bullets/playerbullets/PlayerHandGrenade.ts";
import { Enemy } from "../enemies/Enemy.ts";
import { FLIGHT, FLYING_PLANES } from "../flightBundles.ts";
import { getFlight } from "../levels/flights.ts";
import { GameMode } from "../levels/GameMode.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerStoppingDetector } from "../mapobjects/PlayerStoppingDetector.ts";
import { registerPickUpSounds } from "../pickups/pickUpSounds.ts";
import { forEachSpawner } from "../player/attachedSpawners.ts";
import { Bumper } from "../player/guns/Bumper.ts";
import { getGunByName } from "../player/guns/getGunByName.ts";
import type { Player } from "../player/Player.ts";
import { PlayerManager } from "../player/PlayerManager.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { ComboTracker } from "../score/ComboTracker.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { PAUSE } from "../shellBundles.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { gunTry } from "../shop/gunTry.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { registerFlightSounds } from "../sound/flight/flightSounds.ts";
import { MusicNode } from "../sound/flight/MusicNode.ts";
import { registerGuiSounds } from "../sound/guiSounds.ts";
import { PlayerGunPatterns } from "../spawners/PlayerGunPatterns.ts";
import { type CheckpointInfo, flight } from "./flight.ts";
import { findEndOfWay } from "./flightWay.ts";

const listFiles = (path: string) => [FLIGHT, PAUSE, `${FLYING_PLANES}/${PlayerProfile.currentSkin}`, path];

/** Loads the files for a flight in the current mode, while the player is still in a menu. */
export function prefetchFlight(): void {
  const path = LevelInfo.getMapPath(getFlight(GameMode.current));
  for (const file of listFiles(path)) HTMLAssetsFilter.prefetch(file);
}

/**
 * Makes everything that a flight in the current mode needs, up to the plane at its start. Returns false while files are
 * still loading.
 */
export function loadFlight(): boolean {
  const flown = getFlight(GameMode.current);
  LevelInfo.currentLevel = flown;
  const path = gunTry.triedGunName ? gunTry.map : LevelInfo.getMapPath(flown);
  if (listFiles(path).filter(HTMLAssetsFilter.skipLoad).length > 0) return false;
  TimeScales.setTimeScale(1, 1, 0);
  KeyboardController.initControllers();
  loadSharedAssets();
  ComboTracker.startLevel(InformationUnit.isPurchased("doubleCash"));
  ScoreManager.startLevel();
  InformationUnit.resetPriceMultipliers();
  PlayerQuery.current = new PlayerQuery();
  PlayerManager.current = new PlayerManager();
  flight.stoppingDetector = new PlayerStoppingDetector();
  PlayerGunPatterns.loadPatterns();
  const map = openMap(path);
  if (GameMode.isStory) GunLoadout.resetLists();
  for (const player of PlayerQuery.current.players) handOutGuns(player);
  prepareGadgets();
  openCollisionArea(map);
  return true;
}

function handOutGuns({ guns }: Player): void {
  playerHandGrenades.fillPool();
  guns.bumper = new Bumper(GunLoadout.meleeInFlight);
  // Start with the last gun, because the gun that is equipped last is the one in use.
  for (const name of gunTry.triedGunName ? [gunTry.triedGunName] : [...GunLoadout.guns].reverse()) {
    const gun = getGunByName(name);
    if (gun) guns.inventory.equipGun(gun);
  }
}

/** Makes the pictures, effects and sounds that the things on any map of a flight use. */
export function loadSharedAssets(): void {
  if (Bitmap.runtimeAtlases.size === 0) Bitmap.createRuntimeAtlases();
  SharedAssets.loadScales();
  SharedAssets.loadEnemyBulletAssets();
  SharedAssets.loadVfxSkeletons("FlightVFX");
  SharedAssets.loadAdditiveVfxSkeletons(false);
  SharedAssets.loadBoosterAssets();
  GameManager.camera.skeletonShake.load();
  VFX.initVFXPool();
  registerGuiSounds();
  registerFlightSounds();
  registerPickUpSounds();
}

function openMap(path: string): PolygonMap {
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  const mission = gunTry.triedGunName ? null : ShellHooks.getSideMissionRules();
  // The last map in the list sets the size of the level.
  const paths = [mission?.areaMap ?? [], path].flat();
  if (!path.endsWith(".map") || !loadMap(map, MapType.LEVEL, paths))
    throw new Error(`There is no map ${path}.`);
  if (!PlayerQuery.current?.getMainPlayer()) throw new Error(`The map ${path} has no player.`);
  initializeEntities(map);
  flight.endOfWay = findEndOfWay(map);
  if (flight.checkpointInfo?.level !== LevelInfo.currentLevel?.index) flight.checkpointInfo = null;
  CameraController.initCamera(map);
  if (flight.checkpointInfo) restoreCheckpointState(map, flight.checkpointInfo);
  return map;
}

/** How close enemies ahead of the checkpoint may be. Those that are nearer are removed, but for bosses. */
const CLEAR = 330;
/**
 * How far below the middle of the screen the plane starts at a checkpoint, so that the player sees in time what comes.
 */
const LOW = 160;

/**
 * Brings the level into the state in which the player reached the checkpoint, without the toys that he has already met.
 */
function restoreCheckpointState(map: PolygonMap, { x, y, musicNode, switches, score }: CheckpointInfo): void {
  placePlane(map, x, y);
  const player = PlayerQuery.current?.getMainPlayer();
  player?.setPosition([x, y + LOW]);
  CameraController.goToCheckpoint(new Point(x, y));
  for (const enemy of map.enemies) {
    const waitsForWave = !map.entities.has(enemy);
    if (waitsForWave || enemy.position.y < y - CLEAR || (enemy instanceof Enemy && enemy.isBoss)) continue;
    // The enemy is removed only in its first step, and could still fire in it.
    forEachSpawner(enemy, (spawner) => spawner.stopSpawning());
    enemy.setRemove(true);
  }
  // Protect the plane for a moment, because a beam may cross the place where it starts.
  player?.health.startHurtBlink(player.config.hurtBlinkTime);
  ScoreManager.goOnFrom(score);
  for (const name of switches) level.current?.switchByName(name)?.switchOn();
  const music = map.entityByName.get(musicNode ?? "");
  if (music instanceof MusicNode) music.play();
}

export function placePlane(map: PolygonMap, x: number, y: number): void {
  PlayerQuery.current?.getMainPlayer()?.setPosition([x, y]);
  scrollOnFrom(map.entities, x, y);
}
