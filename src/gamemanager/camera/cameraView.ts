import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { Rect } from "../geometry/Rect.ts";

/** What the camera of the current level shows. The camera keeps it up to date. */
export const cameraView = {
  rect: new Rect(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT),
  zoom: 1,
  /** The level map's own camera position. */
  mapX: 0,
  mapY: 0,
};
