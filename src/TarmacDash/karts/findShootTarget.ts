import { race } from "../race.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { AICar } from "./AICar.ts";
import type { Kart } from "./Kart.ts";

const [MIN_DISTANCE, MAX_DISTANCE] = [5000, 30000];

/** Returns the nearest rival ahead that a shot can reach, unless he was just hit. */
export function findShootTarget(shooter: Kart): AICar | null {
  const { trackLength } = TarmacDashMap;
  let nearest: AICar | null = null;
  let least = MAX_DISTANCE;
  for (let index = 0; index < race.aiRacers.length; index++) {
    const rival = race.aiRacers[index]!;
    if (rival.isHit) continue;
    // Work out the distance here, because a fraction that `getWayTo` returned would allocate memory in every step.
    const distance = RoadSegment.wrapAdd(rival.position.z, -shooter.position.z, trackLength);
    if (distance <= MIN_DISTANCE || distance >= least) continue;
    nearest = rival;
    least = distance;
  }
  return nearest;
}
