import type { Stage } from "../../gamemanager/animation/Stage.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { RoadSegment } from "./RoadSegment.ts";

/** Whatever stands, lies or drives on the road. */
export abstract class RoadThing extends GameObject {
  /** The segment whose lists hold it. */
  segment: RoadSegment | null = null;
  /** Switches choose by it; -1 is none. */
  lane = -1;

  override get stage(): Stage | null {
    return this.segment;
  }
}
