/*
 * Turns a chosen level into a race that can be played, in three stages. Prefetching starts the
 * downloads early, opening is repeated until it returns the level's data instead of null, and
 * loading builds the race from that data. The results go into shared state, namely the race, the
 * road manager, the asset cache and static fields of the map and the kart, so the previous race
 * has to be cleared before. The order within loading matters, since the road must exist before its
 * length, colours, objects and karts.
 */
import { Utility } from "../../gamemanager/Utility.ts";
import { SharedAssets } from "../../newgameproject/assets/SharedAssets.ts";
import type { Level } from "../../newgameproject/levels/Level.ts";
import { LevelInfo } from "../../newgameproject/levels/LevelInfo.ts";
import { PAUSE } from "../../newgameproject/shellBundles.ts";
import { attempt } from "../../platform/attempt.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PowerUpData } from "../gameobjects/PowerUpData.ts";
import { stockWeapons } from "../gameobjects/RoadHazards.ts";
import { UpgradeManager } from "../garage/UpgradeManager.ts";
import { PlayerCar } from "../karts/PlayerCar.ts";
import { race } from "../race.ts";
import { HUD, RACE } from "../raceBundles.ts";
import { applyGradient } from "../road/groundGradient.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { fillRoad } from "./fillRoad.ts";
import { KartAssetCache } from "./KartAssetCache.ts";
import { type LevelFile, readLevelFile } from "./LevelFile.ts";
import { Objective } from "./Objective.ts";
import { fillStartingGrid } from "./startingGrid.ts";

const DECO_FOLDER = "Images/decoImages";
const ROAD_FOLDER = "Images/roadAssets";
/** All levels that ask for music of their own play this. */
const SPECIAL_MUSIC = "audio/music/levelMusic8.ogg";

const RACER_NAMES =
  "Milo Tessa Bruno Nia Otto Pia Rex Lola Finn Zara Hugo Ivy Juno Kiko Leo Mara Nico Olive Rudy".split(" ");

/** Starts loading the files of a race while the player still chooses his racer. */
export function prefetchLevel(level: Level): void {
  // The folder that the level names in `roadAssetsPath` can't be fetched here, because it is known
  // only once the file has been read.
  HTMLAssetsFilter.prefetch(LevelInfo.getMapPath(level));
  HTMLAssetsFilter.prefetch(landFolderOf(level));
}

const landFolderOf = (level: Level) => `${ROAD_FOLDER}/level${LevelInfo.getPackage(level.index)}`;

/** Reads the file of a level. Returns null while the file, or a folder that the race needs, is still loading. */
export function openLevel(chosen: Level): LevelFile | null {
  const file = `${LevelInfo.getMapPath(chosen)}.json`;
  // Ask for all of them before waiting for any, so that they load at the same time.
  const missing = [file, landFolderOf(chosen), PlayerCar.figureFolder, RACE, HUD, PAUSE].filter(
    HTMLAssetsFilter.skipLoad,
  );
  // Null asks the caller to try again later.
  if (missing.length > 0) return null;
  // At this point the file is no longer loading, so if it isn't there, waiting longer won't help.
  const content = TextFileIO.exists(file) ? TextFileIO.readText(file) : null;
  if (content === null) throw new Error(`There is no level file ${file}.`);
  const level = readLevelFile(content, file);
  // This folder is named inside the file, so it can't be in the list above. While it loads, the
  // file is read and parsed again on each call.
  return HTMLAssetsFilter.skipLoad(`${ROAD_FOLDER}/${level.roadAssetsPath}/`) ? null : level;
}

/** Builds a new race from its file. Anything that can't be built throws, because half a race can't be played. */
export function loadLevel(level: LevelFile): void {
  const manager = RoadSegmentManager.getInstance();
  race.racerNames = Utility.shuffle(RACER_NAMES);
  race.laps = level.laps;
  race.musicPath = level.musicPath ? SPECIAL_MUSIC : null;
  race.levelImagePaths = listImages(level);
  readTables();
  // Throws if the task is unknown, before any road is built.
  race.objective = new Objective(level.objective.task, level.objective.target);
  PowerUpData.fillPools(level.powerUpPool);
  Bitmap.loadLevelPackage();
  KartAssetCache.loadLevelImages(race.levelImagePaths);
  manager.loadRoadTextures(level.roadAssetsPath);
  SharedAssets.loadLevelSky(level.bgs, level.roadAssetsPath);

  // The pieces are added in the order of the file. The track length below is taken from the
  // segments they produce, so it can't be set earlier.
  for (const piece of level.roads) RoadSegmentManager.addRoad(...piece);
  TarmacDashMap.trackLength = manager.segments.length * RoadSegment.segmentLength;
  TarmacDashMap.raceLength = TarmacDashMap.trackLength * race.laps;
  parseGroundColors(level, manager);
  parseGroundTexture(level, manager);
  fillRoad(level);

  const player = createPlayerCar(level);
  if (level.opponentInfo) fillStartingGrid(level.opponentInfo, player);
  // Has to follow the starting grid, because it counts the rivals placed there. The 1 stands for
  // the player.
  stockWeapons(race.aiRacers.length + 1);
}

function createPlayerCar({ playerSpeed }: LevelFile): PlayerCar {
  // With a factor of 1.2, a level speed of 125 becomes 150. Both static speeds start out equal and
  // are set before the kart is created.
  const topSpeed = playerSpeed * UpgradeManager.getFactor("speed");
  PlayerCar.playerSpeed = topSpeed;
  PlayerCar.basePlayerSpeed = topSpeed;
  const player = new PlayerCar();
  race.playerCar = player;
  return player;
}

function readTables() {
  race.exportScales = TextFileIO.readKeyValueFile("Configs/exportScales.csv");
  race.deviations = TextFileIO.readKeyValueFile("Configs/GameObjects/3dDeviations.csv");
  race.coinRewards = TextFileIO.readKeyValueFile("Configs/GameObjects/coinRewards.csv");
  race.skeletonCollisionKinds = TextFileIO.readKeyValueFile("Configs/skeletonCollisions.csv");
}

function listImages({ deco }: LevelFile): string[] {
  const names = deco.flatMap(({ random, specific }) => [
    ...(random?.images ?? []),
    ...(specific?.images ?? []),
  ]);
  // The Set keeps an image that several rules share from being loaded twice. A name such as "palm"
  // becomes "Images/decoImages/palm.png".
  return [...new Set(names)].map((name) => `${DECO_FOLDER}/${name}.png`);
}

function parseGroundColors(level: LevelFile, manager: RoadSegmentManager) {
  // A colour that the level leaves out keeps the value that the manager already has.
  manager.groundLight = level.groundRGBLight ?? manager.groundLight;
  manager.groundDark = level.groundRGBDark ?? manager.groundDark;
  manager.groundLightLeft = level.groundRGBLightLeft ?? manager.groundLightLeft;
  manager.groundDarkLeft = level.groundRGBDarkLeft ?? manager.groundDarkLeft;
  manager.groundLightRight = level.groundRGBLightRight ?? manager.groundLightRight;
  manager.groundDarkRight = level.groundRGBDarkRight ?? manager.groundDarkRight;
  // A gradient that fails, for example because a range runs past the end of the road, doesn't stop
  // the race from loading. It colours segments, so the road has to be built before.
  attempt("RaceLoader: gradient", () => applyGradient(level.gradient));
}

function parseGroundTexture(level: LevelFile, manager: RoadSegmentManager) {
  // Without a number of iterations, the level's `textureScale` is ignored too.
  if (level.groundTextureIterations === null) return;
  manager.groundTileCount = level.groundTextureIterations;
  manager.groundTileScale = level.textureScale ?? manager.groundTileScale;
}
