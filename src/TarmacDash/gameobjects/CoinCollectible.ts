import { RaceObjectType } from "../RaceObjectTypes.ts";
import type { RoadSegment } from "../RoadSegment.ts";
import { Collectible } from "./Collectible.ts";

export class CoinCollectible extends Collectible {
  /** Place in the run of coins that is being laid: the loader counts it up from segment to segment. */
  static profileIndex = -1;

  constructor(_lane: number, _profile: string | null) {
    super(RaceObjectType.collectible);
  }

  override onCollect(): void {}
}

export function addCoin(_segment: RoadSegment, _lane: number, _profile: string | null): void {}
