import type { Stage } from "../../gamemanager/animation/Stage.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { RoadSegment } from "./RoadSegment.ts";

/** The base class of everything that is on the road or drives on it. */
export abstract class RoadThing extends GameObject {
  /** The segment whose lists contain this object. */
  segment: RoadSegment | null = null;
  /** The lane by which switches choose objects. -1 is no lane. */
  lane = -1;

  override get stage(): Stage | null {
    return this.segment;
  }
}
