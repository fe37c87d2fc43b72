const START_CAMERA_HEIGHT = 3200;
const FIELD_OF_VIEW_DEGREES = 100;

/** The player's kart takes its place by the camera's height, which a race that was left in a jump has raised. */
const START = { x: 0, height: START_CAMERA_HEIGHT, roadY: 0, z: 0 };
/** Not in static fields of the map: every fraction that is written to one of those is garbage a step later. */
const camera = { ...START };

/** The track of a race, and the camera that follows the player along it. */
export class TarmacDashMap {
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

  /** For a new race. */
  static init(): void {
    Object.assign(camera, START);
    TarmacDashMap.trackLength = 0;
    TarmacDashMap.raceLength = 0;
  }
}
