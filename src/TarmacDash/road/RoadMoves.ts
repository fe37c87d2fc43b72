import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import type { RoadThing } from "./RoadThing.ts";

/**
 * Moves things from one segment to another. All moves happen at the same moment of a step, so that no list changes
 * while a loop runs over it. Two lists are used because, unlike a map, they allocate no memory after they were emptied.
 */
export class RoadMoves {
  private readonly things: RoadThing[] = [];
  private readonly targets: (RoadSegment | null)[] = [];

  constructor(private readonly listOn: (segment: RoadSegment) => GameObject[]) {}

  /** Asks for a move to the segment. Until `commitMoves`, the thing stays on its old one. */
  requestMove(segment: RoadSegment, thing: RoadThing): void {
    if (thing.segment === segment) return;
    this.cancelMove(thing);
    this.things.push(thing);
    this.targets.push(segment);
  }

  /** Cancels the move of a thing that leaves the road. */
  cancelMove(thing: RoadThing): void {
    const index = this.things.lastIndexOf(thing);
    if (index !== -1) this.targets[index] = null;
  }

  commitMoves(): void {
    const { things, targets } = this;
    for (let index = 0; index < things.length; index++) {
      const thing = things[index]!;
      const target = targets[index];
      if (!target) continue;
      if (thing.segment) Utility.removeFrom(this.listOn(thing.segment), thing);
      thing.segment = target;
      this.listOn(target).push(thing);
    }
    while (things.pop()) targets.pop();
  }
}
