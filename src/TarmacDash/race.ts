import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import { ScreenSlot } from "../gamemanager/views/ScreenSlot.ts";
import type { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../skeletal/SkeletonResources.ts";
import type { Bullet } from "./gameobjects/Bullet.ts";
import type { OilSpill } from "./gameobjects/OilSpill.ts";
import type { RoadWeapon } from "./gameobjects/RoadWeapon.ts";
import type { AICar } from "./karts/AICar.ts";
import { KartAssetCache } from "./level/KartAssetCache.ts";
import type { Objective } from "./level/Objective.ts";
import type { Player, Racer } from "./racers.ts";
import { RoadMoves } from "./road/RoadMoves.ts";
import { RoadSegmentManager } from "./road/RoadSegmentManager.ts";
import { WrapAroundFloat } from "./road/WrapAroundFloat.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** What the race needs from the HUD. */
export interface RaceHud {
  /** The race waits until this is true. */
  readonly countDownEnded: boolean;
  /** Set on the last lap, to play its banner once. */
  finalLapShown: boolean;
  /**
   * These three are true while a hand shows the player how to steer left, steer right or use the item. The kart sets
   * each to false once he has done it.
   */
  steerLeftHint: boolean;
  steerRightHint: boolean;
  itemHint: boolean;
  /** Short cheers in the middle of the screen. */
  readonly popUpSkeleton: GameSkeleton;
  /** The figure of the item button. A kart starts its shuffling when it receives an item. */
  readonly itemSkeleton: GameSkeleton;
  endCheer(): void;
  addBoostCharge(): void;
  resetBoostMeter(): void;
  releaseTouches(): void;
}

class Race {
  playerCar: Player | null = null;
  readonly aiRacers: AICar[] = [];
  /** All karts, the leader first. */
  readonly ranking: Racer[] = [];
  steerLeftHeld = false;
  steerRightHeld = false;

  // Over the road.
  hud: RaceHud | null = null;
  readonly screens = new ScreenSlot();

  // Progress.
  objective: Objective | null = null;
  laps = 0;
  /** The current lap, or 0 after the finish. */
  currentLap = 1;
  readonly lapFlag = new WrapAroundFloat();
  /** The number of steps while no overlay was open. */
  raceClock = 0;
  updateCount = 0;
  coinsCollected = 0;
  coinsPlaced = 0;

  // On the road.
  /** Shots in the air, and hazards on the road. */
  readonly projectiles: Bullet[] = [];
  readonly hazards: OilSpill[] = [];
  /** All weapons that were made, on the road or off it. */
  readonly weapons: RoadWeapon[] = [];
  /** Switches find these objects by name. */
  readonly namedObjects = new Map<string, GameObject>();
  /** The items that boxes can give. */
  readonly shootablePool: string[] = [];
  readonly dropablePool: string[] = [];
  readonly shieldPool: string[] = [];
  readonly objectMoves = new RoadMoves(({ objects }) => objects);
  readonly coinMoves = new RoadMoves(({ coins }) => coins);

  // From the level and the configuration files.
  musicPath: string | null = null;
  levelImagePaths: readonly string[] = [];
  racerNames: readonly string[] = [];
  /** How many times as large as on the road the image of each decoration is, by its name. */
  exportScales: DictionaryKeyValue<string, string> | null = null;
  /** How far figures tilt, by kind of object. */
  deviations: DictionaryKeyValue<string, string> | null = null;
  coinRewards: DictionaryKeyValue<string, string> | null = null;
  skeletonCollisionKinds: DictionaryKeyValue<string, string> | null = null;
  readonly skeletonCache = new Map<string, SkeletonResources>();
}

/** The state of the current race, except for its road, its camera and its images. */
export let race = new Race();

/** Prepares a new race, and drops everything that belongs to the last one. */
export function initRace(): void {
  race = new Race();
  TarmacDashMap.init();
  RoadSegmentManager.deallocate();
  KartAssetCache.release();
}

/** Releases all controls when the race is interrupted, because it may never hear that a key or finger was lifted. */
export function releaseControls(): void {
  race.steerLeftHeld = false;
  race.steerRightHeld = false;
  race.hud?.releaseTouches();
}

/** Adds coins and charges the boost. Each call charges it once, however many coins there are. */
export function addCollectedCoins(count: number): void {
  race.coinsCollected += count;
  race.hud?.addBoostCharge();
}
