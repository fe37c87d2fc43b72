import type { GameObject } from "../gamemanager/GameObject.ts";
import type { CoinCollectible } from "./gameobjects/CoinCollectible.ts";
import { RoadSegment } from "./RoadSegment.ts";

/**
 * Asks for an object to be handed over to the segment that it has reached. It stays on its old one until the moves of
 * the step are committed, so that no list changes while somebody goes through it.
 */
export function requestMove(segment: RoadSegment, object: GameObject): void {
  request(segment, segment.incomingObjects, object);
}

export function requestCoinMove(segment: RoadSegment, coin: CoinCollectible): void {
  request(segment, segment.incomingCoins, coin);
}

function request<T extends GameObject>(segment: RoadSegment, incoming: T[], object: T) {
  if (object.segment !== segment && !incoming.includes(object)) incoming.push(object);
}

export function commitMoves(segment: RoadSegment): void {
  const { incomingObjects, incomingCoins } = segment;
  for (const object of incomingObjects) {
    // What was hit after it asked is gone already.
    if (object.shouldRemove()) continue;
    if (object.segment instanceof RoadSegment) object.segment.removeObject(object);
    object.segment = segment;
    segment.objects.push(object);
  }
  for (const coin of incomingCoins) {
    coin.segment?.removeCoin(coin);
    coin.segment = segment;
    segment.coins.push(coin);
  }
  incomingObjects.length = 0;
  incomingCoins.length = 0;
}
