import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import type { RoadThing } from "./RoadThing.ts";

/**
 * Things are handed over from segment to segment at one moment of the step, so that no list changes while somebody
 * goes through it. Unlike a map, the two lists make no garbage when they are emptied.
 */
export class RoadMoves {
  private readonly things: RoadThing[] = [];
  private readonly targets: (RoadSegment | null)[] = [];

  constructor(private readonly listOn: (segment: RoadSegment) => GameObject[]) {}

  /** The thing has reached this segment. Until the moves are committed it stays on its old one. */
  requestMove(segment: RoadSegment, thing: RoadThing): void {
    if (thing.segment === segment) return;
    this.cancelMove(thing);
    this.things.push(thing);
    this.targets.push(segment);
  }

  /** The thing leaves the road. */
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
