import { AICar } from "./AICar.ts";
import type { Kart } from "./Kart.ts";

const [MIN_DISTANCE, MAX_DISTANCE] = [5000, 30000];

/** The nearest rival ahead that a shot can reach and that isn't hit already. */
export function findShootTarget(shooter: Kart): AICar | null {
  let nearest: AICar | null = null;
  let least = MAX_DISTANCE;
  for (const rival of AICar.all) {
    if (rival.isHit) continue;
    const distance = shooter.getWayTo(rival);
    if (distance <= MIN_DISTANCE || distance >= least) continue;
    nearest = rival;
    least = distance;
  }
  return nearest;
}
