import { GameManager } from "../../gamemanager/GameManager.ts";
import type { Suspension } from "./Suspension.ts";

/**
 * How the screen shakes when something happens to the player's kart: by this many pixels, for this many milliseconds.
 */
const JOLTS = {
  hit: { force: 14, ms: 320 },
  landing: { force: 7, ms: 170 },
  bump: { force: 5, ms: 130 },
} as const;

export function jolt(blow: keyof typeof JOLTS): void {
  const { force, ms } = JOLTS[blow];
  GameManager.camera.translateShake.start(force, ms);
}

/** These look random, but are fixed, because shaking a kart must not use up the random numbers of the race. */
const BUMPS = [0.35, -0.45, 0.2, 0.3, -0.5, 0.4, -0.3];
const STEPS_BETWEEN_BUMPS = 7;

/** Shakes a kart that drives beside the road, once every few steps. */
export function rattle(suspension: Suspension, steps: number): void {
  if (steps % STEPS_BETWEEN_BUMPS !== 0) return;
  suspension.knock(BUMPS[(steps / STEPS_BETWEEN_BUMPS) % BUMPS.length] ?? 0);
}
