import { GameObject } from "./GameObject.ts";

/** A player or a companion. It is updated even outside the screen, and may leave the map. */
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
