import { Rect } from "../geometry/Rect.ts";

/** Parts of the world that follow the camera. What happens within each is up to those who ask for it. */
export const mapRects = {
  /** Objects that reach into it live. */
  update: new Rect(),
  /** Objects that reach into it are drawn. */
  paint: new Rect(),
  sound: new Rect(),
  /** Enemies and projectiles that are past it go. */
  objectRemove: new Rect(),
  bulletRemove: new Rect(),
};
