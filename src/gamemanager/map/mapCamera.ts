import type { CameraSettings } from "../entity/EntityWorld.ts";
import type { Rect } from "../geometry/Rect.ts";

/** What a map and its objects need from the camera. `cameraView` says which part of the world it shows. */
export interface MapCamera {
  /** While an object of the level controls the zoom, gives the rectangle the size that the camera had before. */
  scaleToSavedRect(rect: Rect): void;
  getCameraSettings(): readonly CameraSettings[];
  setCameraNode(name: string): void;
  setCameraTarget(name: string): void;
}

/** The camera sets itself here, because it may import maps, but not the other way round. */
export const mapCamera: { current: MapCamera | null } = { current: null };
