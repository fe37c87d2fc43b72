import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { Rect } from "../geometry/Rect.ts";

/** What the current level's camera shows. The camera updates it. */
export const cameraView = {
  rect: new Rect(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT),
  zoom: 1,
  /** The camera point of the level's map. */
  mapX: 0,
  mapY: 0,
};
