import type { GameObject } from "../gamemanager/GameObject.ts";
import type { CoinCollectible } from "./gameobjects/CoinCollectible.ts";
import { RoadSegment } from "./RoadSegment.ts";

// Objects are handed over from segment to segment at one moment of the step, so that no list changes while somebody
// goes through it.

const moves = new Map<GameObject, RoadSegment>();
const coinMoves = new Map<CoinCollectible, RoadSegment>();

/** The object has reached this segment. Until the moves are committed it stays on its old one. */
export function requestMove(segment: RoadSegment, object: GameObject): void {
  if (object.segment !== segment) moves.set(object, segment);
}

export function requestCoinMove(segment: RoadSegment, coin: CoinCollectible): void {
  if (coin.segment !== segment) coinMoves.set(coin, segment);
}

/** The object leaves the road. */
export function cancelMove(object: GameObject): void {
  moves.delete(object);
}

export function commitMoves(): void {
  if (moves.size > 0) {
    moves.forEach(handOver);
    moves.clear();
  }
  if (coinMoves.size > 0) {
    coinMoves.forEach(handOverCoin);
    coinMoves.clear();
  }
}

function handOver(segment: RoadSegment, object: GameObject) {
  if (object.segment instanceof RoadSegment) object.segment.removeObject(object);
  object.segment = segment;
  segment.objects.push(object);
}

function handOverCoin(segment: RoadSegment, coin: CoinCollectible) {
  coin.segment?.removeCoin(coin);
  coin.segment = segment;
  segment.coins.push(coin);
}
