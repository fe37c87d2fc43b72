import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import type { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import type { SkeletonResources } from "../skeletal/SkeletonResources.ts";
import type { Objective } from "./level/Objective.ts";
import { WrapAroundFloat } from "./road/WrapAroundFloat.ts";

const START_CAMERA_HEIGHT = 3200;
const FIELD_OF_VIEW_DEGREES = 100;

/** Not in static fields of the map: every fraction that is written to one of those is garbage a step later. */
const camera = { x: 0, height: START_CAMERA_HEIGHT, roadY: 0, z: 0 };

/** The course of one race: its track, its camera, its task and how far the race has come. */
export class TarmacDashMap {
  private static instance: TarmacDashMap | null = null;

  /** Segments that are projected, updated and drawn ahead of the camera. */
  static readonly drawDistance = 70;
  static readonly fieldOfView = FIELD_OF_VIEW_DEGREES;
  static readonly cameraDepth = 1 / Math.tan((FIELD_OF_VIEW_DEGREES / 2) * (Math.PI / 180));
  static readonly baseCameraHeight = START_CAMERA_HEIGHT;
  /** The most that the camera rises with a jumping kart. */
  static readonly maxHeightLift = 1200;

  static trackLength = 0;
  /** Track length times laps. */
  static raceLength = 0;

  static objective: Objective | null = null;
  /** Race objects that switches find by name. */
  static namedObjects: Map<string, GameObject> = new Map();

  /** What the configuration files say, by kind of object; null until a level was loaded. */
  static deviations: DictionaryKeyValue<string, string> | null = null;
  static coinRewards: DictionaryKeyValue<string, string> | null = null;
  static skeletonCollisionKinds: DictionaryKeyValue<string, string> | null = null;
  static skeletonCache: Map<string, SkeletonResources> = new Map();

  laps = 0;
  currentLap = 1;
  lapFlag = new WrapAroundFloat();
  coinsCollected = 0;
  coinsPlaced = 0;
  /** Steps raced while no overlay was open. */
  raceClock = 0;
  updateCount = 0;
  musicPath: string | null = null;
  levelImagePaths: string[] = [];
  racerNames: string[] = [];

  static get cameraX(): number {
    return camera.x;
  }

  static set cameraX(x: number) {
    camera.x = x;
  }

  static get cameraHeight(): number {
    return camera.height;
  }

  static set cameraHeight(height: number) {
    camera.height = height;
  }

  static get roadYAtCamera(): number {
    return camera.roadY;
  }

  static set roadYAtCamera(roadY: number) {
    camera.roadY = roadY;
  }

  /** The camera's place along the track. */
  static get position(): number {
    return camera.z;
  }

  static set position(z: number) {
    camera.z = z;
  }

  static getInstance(): TarmacDashMap {
    TarmacDashMap.instance ??= new TarmacDashMap();
    return TarmacDashMap.instance;
  }

  static deallocate(): void {
    TarmacDashMap.instance = null;
    TarmacDashMap.position = 0;
    TarmacDashMap.cameraX = 0;
    // The player's kart takes its place by the camera's height, which a race that was left in a jump has raised.
    TarmacDashMap.cameraHeight = START_CAMERA_HEIGHT;
    TarmacDashMap.objective = null;
    TarmacDashMap.namedObjects = new Map();
    TarmacDashMap.skeletonCache = new Map();
    TarmacDashMap.deviations = null;
    TarmacDashMap.coinRewards = null;
    TarmacDashMap.skeletonCollisionKinds = null;
  }
}
