import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { isLedNear } from "../entity/family.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Utility } from "../Utility.ts";
import { DecorationAnimation } from "./DecorationAnimation.ts";

/** Each step, the figure turns by this part of the angle to its new direction. */
const TURN = 0.1;

export const movingAnimationSettings = new Settings({
  /** Units for each step. The path may multiply it for each of its segments. */
  speed: optional(float, 1),
  /** "path" turns the figure in the direction of its path. */
  rotationType: optional(text, null),
});

/** An animated figure that follows a path of the map. */
export class DecorationAnimationMoving extends DecorationAnimation {
  private readonly turnsWithPath: boolean;

  constructor(resources: SkeletonResources, record: EntityMapInfo) {
    super(resources, record);
    this.typeId = 99914;
    const { speed, rotationType } = record.read(movingAnimationSettings);
    this.speed = speed;
    this.turnsWithPath = rotationType === "path";
  }

  override shouldUpdateObject(rect: Rect): boolean {
    return isLedNear(this, rect) || super.shouldUpdateObject(rect);
  }

  override update(): void {
    if (!this.path) {
      super.update();
      return;
    }
    const { path, velocity } = this;
    path.moveFollower();
    if (this.turnsWithPath && (velocity.x !== 0 || velocity.y !== 0)) {
      this.rotation = Utility.lerpAngle(this.rotation, -Utility.angleOfVector(velocity.x, velocity.y), TURN);
    }
    this.updateObjectBounds();
    this.pose();
  }
}
