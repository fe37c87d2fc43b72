import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { removeFrom } from "../../gamemanager/utility/arrays.ts";
import type { CoinCollectible } from "../gameobjects/CoinCollectible.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import type { RoadThing } from "./RoadThing.ts";

/**
 * Things are handed over from segment to segment at one moment of the step, so that no list changes while somebody
 * goes through it. Unlike a map, the two lists make no garbage when they are emptied.
 */
class Moves<Thing extends RoadThing> {
  private readonly things: Thing[] = [];
  private readonly targets: (RoadSegment | null)[] = [];

  constructor(private readonly listOn: (segment: RoadSegment) => GameObject[]) {}

  request(segment: RoadSegment, thing: Thing): void {
    if (thing.segment === segment) return;
    this.cancel(thing);
    this.things.push(thing);
    this.targets.push(segment);
  }

  cancel(thing: Thing): void {
    const index = this.things.lastIndexOf(thing);
    if (index !== -1) this.targets[index] = null;
  }

  commit(): void {
    const { things, targets } = this;
    for (let index = 0; index < things.length; index++) {
      const thing = things[index]!;
      const target = targets[index];
      if (!target) continue;
      if (thing.segment) removeFrom(this.listOn(thing.segment), thing);
      thing.segment = target;
      this.listOn(target).push(thing);
    }
    while (things.pop()) targets.pop();
  }
}

const objects = new Moves<RoadThing>((segment) => segment.objects);
const coins = new Moves<CoinCollectible>((segment) => segment.coins);

/** The object has reached this segment. Until the moves are committed it stays on its old one. */
export function requestMove(segment: RoadSegment, object: RoadThing): void {
  objects.request(segment, object);
}

export function requestCoinMove(segment: RoadSegment, coin: CoinCollectible): void {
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
