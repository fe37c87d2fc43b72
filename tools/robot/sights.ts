import type { GameObject } from "../../src/gamemanager/entity/GameObject.ts";
import { RaceObjectType } from "../../src/TarmacDash/gameobjects/RaceObjectTypes.ts";
import { race } from "../../src/TarmacDash/race.ts";
import type { Player } from "../../src/TarmacDash/racers.ts";
import { RoadSegment } from "../../src/TarmacDash/road/RoadSegment.ts";
import { RoadSegmentManager } from "../../src/TarmacDash/road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../../src/TarmacDash/TarmacDashMap.ts";

/** How much a thing is worth to the player, and from how far across the road he touches it. */
interface Judgement {
  readonly value: number;
  readonly reach: number;
  /** True if the player needs it for his task, so that he looks out for it. */
  readonly isNeeded?: true;
}

/** Something on the screen that is worth driving to, or driving around. */
export interface Sight extends Judgement {
  readonly object: GameObject;
  /** Road units ahead of the kart. */
  readonly distance: number;
  /** True if the player's own kart hides it, as it does with small things straight ahead. */
  readonly isCovered: boolean;
}

const COIN: Judgement = { value: 1, reach: 1000 };
const BOX: Judgement = { value: 1.5, reach: 900 };
const SPARE_BOX: Judgement = { ...BOX, value: 0.3 };
const NEEDED_BOX: Judgement = { ...BOX, value: 8, isNeeded: true };
const RAMP: Judgement = { value: 4, reach: 1450 };
const NEEDED_RAMP: Judgement = { ...RAMP, value: 12, isNeeded: true };
const HAZARD: Judgement = { value: -4, reach: 1200 };
/** A player who touches a rival from behind loses speed. */
const RIVAL: Judgement = { value: -2, reach: 1000 };
const RIVAL_DISTANCE = 6000;
/** Coins this much higher than the kart can be reached only from a ramp. */
const HIGH = 1500;
/** How much of a thing shows over a crest, in road units. */
const TALL = 400;
/** The kart's own part of every reach, in road units, and half the width of its driver's head on the screen. */
const [HALF_KART, HALF_HEAD] = [450, 50];
const [SCREEN_WIDTH, HALF_SCREEN_HEIGHT] = [1280, 360];

/** Lists what a player sees on the next segments, without things behind a crest or off the screen in a bend. */
export function* lookAhead(kart: Player, from: RoadSegment, segments: number): Generator<Sight> {
  let crest = Number.POSITIVE_INFINITY;
  for (let ahead = 1; ahead <= segments; ahead++) {
    const { objects, coins, near } = RoadSegmentManager.segmentAhead(from, ahead);
    crest = Math.min(crest, near.screenY);
    if (near.screenY - TALL * near.scale * HALF_SCREEN_HEIGHT > crest) continue;
    for (const object of [...coins, ...objects]) {
      const { x, y, z } = object.position;
      const screenX = near.screenX + (x / RoadSegment.roadWidth) * near.screenWidth;
      if (screenX < 0 || screenX > SCREEN_WIDTH || y - near.worldY > kart.height + HIGH) continue;
      const distance = RoadSegment.wrapAdd(z, -kart.position.z, TarmacDashMap.trackLength);
      const judgement = objects.includes(object) ? judge(object, distance, kart) : COIN;
      if (!judgement) continue;
      const radius = ((judgement.reach - HALF_KART) / RoadSegment.roadWidth) * near.screenWidth;
      const isCovered = kart.height === 0 && Math.abs(screenX - kart.screenPoint.x) + radius < HALF_HEAD;
      yield { object, distance, isCovered, ...judgement };
    }
  }
}

/** Returns what a thing is worth. Things that the race's task needs count most. */
function judge({ typeId }: GameObject, distance: number, kart: Player): Judgement | null {
  const task = race.objective?.type;
  switch (typeId) {
    case RaceObjectType.collectible:
      if (kart.heldItem) return SPARE_BOX;
      return task === "TAKEDOWN" ? NEEDED_BOX : BOX;
    case RaceObjectType.switch:
      return task === "AIR_TIME" ? NEEDED_RAMP : RAMP;
    case RaceObjectType.hazard:
      return HAZARD;
    case RaceObjectType.rival:
      return distance < RIVAL_DISTANCE ? RIVAL : null;
    default:
      return null;
  }
}
