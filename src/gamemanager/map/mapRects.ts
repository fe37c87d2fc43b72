import { Rect } from "../geometry/Rect.ts";

/** Parts of the world that follow the camera. */
export const mapRects = {
  /** Objects in this area are updated. */
  update: new Rect(),
  /** Objects in this area are drawn. */
  paint: new Rect(),
  sound: new Rect(),
  /** Enemies and their shots are removed outside the first area, the player's shots outside the second. */
  objectRemove: new Rect(),
  bulletRemove: new Rect(),
};
