import type { CameraSettings } from "../entity/EntityWorld.ts";
import type { Rect } from "../geometry/Rect.ts";

/** What a map and its objects ask of the camera that looks at it. What it shows stands in `cameraView`. */
export interface MapCamera {
  /** While an object of the level drives the camera: keeps a rectangle as large as the camera was before. */
  scaleToSavedRect(rect: Rect): void;
  getCameraSettings(): readonly CameraSettings[];
  setCameraNode(name: string): void;
  setCameraTarget(name: string): void;
}

/** The camera fills itself in here: it knows maps, and they know nothing of it. */
export const mapCamera: { current: MapCamera | null } = { current: null };
