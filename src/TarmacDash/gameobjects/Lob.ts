import { needBone } from "../../gamemanager/gui/figures.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { RoadFigure } from "../road/RoadFigure.ts";

/** The top of the arc, in heights of the shot's box: above the horizon, and so above every driver's ears. */
const TOP = 6;
/** So much larger is the shot up there, where it would soon be a speck. */
const GROWTH = 1.3;
const STEPS_TO_RISE = 12;
/** Road units before a kart or a ramp at which the shot begins to come down. */
export const DIVE = 3500;

/**
 * Straight ahead of the player, the road is hidden by his own head. So his shot is seen to fly over it in an arc and to
 * come down on whatever it meets. Only the picture moves: what hits stays low.
 */
export class Lob {
  /** From 0 at the road to 1 at the top. */
  private way = 0;
  private readonly bone: Bone;

  constructor(private readonly figure: RoadFigure) {
    this.bone = needBone(figure.gameSkeleton, "main");
  }

  reset(): void {
    this.way = 0;
    this.show();
  }

  /** `room` is how far it is to the next thing in the way. */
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
