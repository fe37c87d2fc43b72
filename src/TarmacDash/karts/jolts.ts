import { GameManager } from "../../gamemanager/GameManager.ts";
import type { Suspension } from "./Suspension.ts";

/** What the player feels of a blow: the picture shakes by so many pixels, for so many milliseconds. */
const JOLTS = {
  hit: { force: 14, ms: 320 },
  landing: { force: 7, ms: 170 },
  bump: { force: 5, ms: 130 },
} as const;

export function jolt(blow: keyof typeof JOLTS): void {
  const { force, ms } = JOLTS[blow];
  GameManager.camera.translateShake.start(force, ms);
}

/** Uneven, yet not by chance: the picture must not use up the race's random numbers. */
const BUMPS = [0.35, -0.45, 0.2, 0.3, -0.5, 0.4, -0.3];
const STEPS_BETWEEN_BUMPS = 7;

/** The ground beside the road shakes a kart in every few of its steps. */
export function rattle(suspension: Suspension, steps: number): void {
  if (steps % STEPS_BETWEEN_BUMPS !== 0) return;
  suspension.knock(BUMPS[(steps / STEPS_BETWEEN_BUMPS) % BUMPS.length] ?? 0);
}
