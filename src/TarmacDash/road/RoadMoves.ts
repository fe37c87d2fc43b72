import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import type { RoadThing } from "./RoadThing.ts";

/**
 * Things are handed over from segment to segment at one moment of the step, so that no list changes while somebody
 * goes through it. Unlike a map, the two lists make no garbage when they are emptied.
 */
class Moves {
  private readonly things: RoadThing[] = [];
  private readonly targets: (RoadSegment | null)[] = [];

  constructor(private readonly listOn: (segment: RoadSegment) => GameObject[]) {}

  request(segment: RoadSegment, thing: RoadThing): void {
    if (thing.segment === segment) return;
    this.cancel(thing);
    this.things.push(thing);
    this.targets.push(segment);
  }

  cancel(thing: RoadThing): void {
    const index = this.things.lastIndexOf(thing);
    if (index !== -1) this.targets[index] = null;
  }

  commit(): void {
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

const objects = new Moves((segment) => segment.objects);
const coins = new Moves((segment) => segment.coins);

/** The object has reached this segment. Until the moves are committed it stays on its old one. */
export function requestMove(segment: RoadSegment, object: RoadThing): void {
  objects.request(segment, object);
}

export function requestCoinMove(segment: RoadSegment, coin: RoadThing): void {
  coins.request(segment, coin);
}

/** The object leaves the road. */
export function cancelMove(object: RoadThing): void {
  objects.cancel(object);
}

export function commitMoves(): void {
  objects.commit();
  coins.commit();
}
