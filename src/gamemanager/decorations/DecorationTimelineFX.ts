/*
 * Gives a particle effect a place on the map: the constructor makes the animation, and the box
 * takes its size from it. The moving variant adds its own type number and one more reason to be
 * updated.
 */
import { TimelineFXAnimation } from "../animation/TimelineFXAnimation.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { isLedNear } from "../entity/family.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Decoration } from "./Decoration.ts";

/** A particle effect on the map. It draws nothing itself, but other objects can hang from it or move it. */
export class DecorationTimelineFX extends Decoration {
  declare animation: TimelineFXAnimation;

  constructor(record: EntityMapInfo) {
    super(record);
    this.typeId = 99913;
    // Has to exist before the bounds are updated, as measureBox reads its size.
    this.animation = new TimelineFXAnimation(this);
    this.readDepth(record);
    this.updateObjectBounds();
  }

  protected override measureBox(): void {
    this.box.setSize(this.animation.getWidth(), this.animation.getHeight());
  }

  override paint(): void {}
}

export class DecorationTimelineFXMoving extends DecorationTimelineFX {
  constructor(record: EntityMapInfo) {
    super(record);
    this.typeId = 99915;
  }

  /**
   * Either test is enough.
   */
  override shouldUpdateObject(rect: Rect): boolean {
    return isLedNear(this, rect) || super.shouldUpdateObject(rect);
  }
}
