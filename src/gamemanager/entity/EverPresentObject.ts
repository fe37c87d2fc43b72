import { GameObject } from "./GameObject.ts";

/** A player, or one who flies with him: he lives wherever the screen is, and may leave the map. */
export abstract class EverPresentObject extends GameObject {
  override shouldUpdateObject(): boolean {
    return true;
  }

  override mayLeaveMap(): boolean {
    return true;
  }

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
}
