import type { GameObject } from "../gamemanager/GameObject.ts";
import type { RoadSegment } from "./RoadSegment.ts";

/**
 * Asks for an object to be handed over to the segment that it has reached. It stays on its old one until the moves of
 * the step are committed, so that no list changes while it is gone through.
 */
export function requestMove(segment: RoadSegment, object: GameObject): void {
  if (object.segment !== segment) segment.incomingObjects.push(object);
}

export function commitMoves(_segment: RoadSegment): void {}
