const START_CAMERA_HEIGHT = 3200;
const FIELD_OF_VIEW_DEGREES = 100;

/**
 * The camera at the start of a race. The player's kart is placed by the camera's height, so the height must be reset if
 * the last race was left during a jump.
 */
const START = { x: 0, height: START_CAMERA_HEIGHT, roadY: 0, z: 0 };
/** These values aren't static fields of the map, because each fraction written to such a field allocates memory. */
const camera = { ...START };

/** The track of a race, and the camera that follows the player along it. */
export class TarmacDashMap {
  /** How many segments ahead of the camera are projected, updated and drawn. */
  static readonly drawDistance = 70;
  static readonly fieldOfView = FIELD_OF_VIEW_DEGREES;
  static readonly cameraDepth = 1 / Math.tan((FIELD_OF_VIEW_DEGREES / 2) * (Math.PI / 180));
  static readonly baseCameraHeight = START_CAMERA_HEIGHT;
  /** How far the camera rises at most with a jumping kart. */
  static readonly maxHeightLift = 1200;

  static trackLength = 0;
  /** The length of the track times the number of laps. */
  static raceLength = 0;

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

  /** The camera's position along the track. */
  static get position(): number {
    return camera.z;
  }

  static set position(z: number) {
    camera.z = z;
  }

  /** Resets the map for a new race. */
  static init(): void {
    Object.assign(camera, START);
    TarmacDashMap.trackLength = 0;
    TarmacDashMap.raceLength = 0;
  }
}
