import { DecorationAnimation } from "../../../gamemanager/decorations/DecorationAnimation.ts";
import { specialAnimations } from "../../../gamemanager/decorations/decorationKinds.ts";

/** The player's figure in a pose of triumph. It moves even while it is off the screen. */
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
