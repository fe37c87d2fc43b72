import { DecorationAnimation } from "../../../gamemanager/decorations/DecorationAnimation.ts";
import { specialAnimations } from "../../../gamemanager/decorations/decorationKinds.ts";

/** The player's figure in a pose of triumph: its record brings it along, and it moves also while it is off the screen. */
class DecoAnimPlayerClip extends DecorationAnimation {
  override shouldUpdateObject(): boolean {
    return true;
  }

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
}

specialAnimations.register(
  "DecoAnimPlayerClip",
  (resources, record) => new DecoAnimPlayerClip(resources, record),
);
