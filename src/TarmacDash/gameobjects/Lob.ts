import { needBone } from "../../gamemanager/gui/figures.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { RoadFigure } from "../road/RoadFigure.ts";

/** How high the arc is, in heights of the shot's box. That is above the horizon, and so above every driver's head. */
const TOP = 6;
/** How much larger the shot is drawn at the top of its arc, where it would soon be too small to see. */
const GROWTH = 1.3;
const STEPS_TO_RISE = 12;
/** How far before a kart or a ramp the shot begins to come down, in road units. */
export const DIVE = 3500;

/**
 * Lets a shot rise in an arc and come down where it will hit, because the player's head hides the road straight ahead.
 * Only the image moves; the collision box stays low.
 */
export class Lob {
  /** The height in the arc, from 0 at the road to 1 at the top. */
  private way = 0;
  private readonly bone: Bone;

  constructor(private readonly figure: RoadFigure) {
    this.bone = needBone(figure.gameSkeleton, "main");
  }

  reset(): void {
    this.way = 0;
    this.show();
  }

  /** Moves the shot up or down. `room` is the distance to the next thing in its way, in road units. */
  update(room: number): void {
    this.way = Utility.moveTowards(this.way, Utility.clamp(room / DIVE, 0, 1), 1 / STEPS_TO_RISE);
    this.show();
  }

  private show() {
    const { bone, way } = this;
    const height = way * (2 - way);
    bone.setPosition(bone.data.x, bone.data.y + height * TOP * this.figure.getHeight());
    bone.setUniformScale(1 + GROWTH * height);
    this.figure.tallness = 1 + (TOP + GROWTH) * height;
  }
}
