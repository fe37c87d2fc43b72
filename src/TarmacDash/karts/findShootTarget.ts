import { race } from "../race.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { AICar } from "./AICar.ts";
import type { Kart } from "./Kart.ts";

const [MIN_DISTANCE, MAX_DISTANCE] = [5000, 30000];

/** The nearest rival ahead that a shot can reach and that isn't hit already. */
export function findShootTarget(shooter: Kart): AICar | null {
  const { trackLength } = TarmacDashMap;
  let nearest: AICar | null = null;
  let least = MAX_DISTANCE;
  for (let index = 0; index < race.aiRacers.length; index++) {
    const rival = race.aiRacers[index]!;
    if (rival.isHit) continue;
    // Worked out here: a fraction that `getWayTo` hands over is garbage in every step.
    const distance = RoadSegment.wrapAdd(rival.position.z, -shooter.position.z, trackLength);
    if (distance <= MIN_DISTANCE || distance >= least) continue;
    nearest = rival;
    least = distance;
  }
  return nearest;
}
