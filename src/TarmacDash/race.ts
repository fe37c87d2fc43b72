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

/** What the race tells those who show it to the player. */
export interface RaceHud {
  /** The race stands still until the count-down is over. */
  readonly countDownEnded: boolean;
  /** Set on the last lap: plays the banner once. */
  finalLapShown: boolean;
  /** The kart clears these when the player does what the hands show. */
  steerLeftHint: boolean;
  steerRightHint: boolean;
  itemHint: boolean;
  /** Short cheers in the middle of the screen. */
  readonly popUpSkeleton: GameSkeleton;
  /** A kart that receives an item plays its shuffle animation here. */
  readonly itemSkeleton: GameSkeleton;
  endCheer(): void;
  addBoostCharge(): void;
  resetBoostMeter(): void;
  releaseTouches(): void;
}

class Race {
  playerCar: Player | null = null;
  readonly aiRacers: AICar[] = [];
  /** All karts, best first. */
  readonly ranking: Racer[] = [];
  steerLeftHeld = false;
  steerRightHeld = false;

  // What lies over the road.
  hud: RaceHud | null = null;
  readonly screens = new ScreenSlot();

  // How far the race has come.
  objective: Objective | null = null;
  laps = 0;
  /** 0 after the finish. */
  currentLap = 1;
  readonly lapFlag = new WrapAroundFloat();
  /** Steps raced while no overlay was open. */
  raceClock = 0;
  updateCount = 0;
  coinsCollected = 0;
  coinsPlaced = 0;

  // What is on the road.
  /** Projectiles that are under way, and hazards that lie there. */
  readonly projectiles: Bullet[] = [];
  readonly hazards: OilSpill[] = [];
  /** All that were made, on the road or off it. */
  readonly weapons: RoadWeapon[] = [];
  /** Switches find them by name. */
  readonly namedObjects = new Map<string, GameObject>();
  /** What boxes may hand out. */
  readonly shootablePool: string[] = [];
  readonly dropablePool: string[] = [];
  readonly shieldPool: string[] = [];
  readonly objectMoves = new RoadMoves(({ objects }) => objects);
  readonly coinMoves = new RoadMoves(({ coins }) => coins);

  // What the level and the configuration files say.
  musicPath: string | null = null;
  levelImagePaths: readonly string[] = [];
  racerNames: readonly string[] = [];
  /** How much larger than on the road images of decorations are painted, by their names. */
  exportScales: DictionaryKeyValue<string, string> | null = null;
  /** By kind of object. */
  deviations: DictionaryKeyValue<string, string> | null = null;
  coinRewards: DictionaryKeyValue<string, string> | null = null;
  skeletonCollisionKinds: DictionaryKeyValue<string, string> | null = null;
  readonly skeletonCache = new Map<string, SkeletonResources>();
}

/** Whatever lives for one race, except for its road, its camera and its pictures. */
export let race = new Race();

/** Nothing is left of the last race. */
export function initRace(): void {
  race = new Race();
  TarmacDashMap.init();
  RoadSegmentManager.deallocate();
  KartAssetCache.release();
}

/** Whatever is held when the race is interrupted: its release may never reach the race. */
export function releaseControls(): void {
  race.steerLeftHeld = false;
  race.steerRightHeld = false;
  race.hud?.releaseTouches();
}

/** Coins and takedowns also charge the boost: once a call, however many coins they bring. */
export function addCollectedCoins(count: number): void {
  race.coinsCollected += count;
  race.hud?.addBoostCharge();
}
