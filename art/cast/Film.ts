import { wave } from "../effects/moves.ts";
import type { Animation } from "../workshop.ts";
import type { KartPose } from "./pose.ts";

/** A motion as a function of time. */
export interface Film {
  readonly length: number;
  readonly loop?: boolean;
  readonly events?: Animation["events"];
  at(seconds: number): KartPose;
}

/**
 * Swings from 1 to 0 like a spring after a push, `perSecond` times a second. With a larger `calm` it comes to rest
 * sooner.
 */
export const spring = (seconds: number, calm: number, perSecond: number, late = 0) =>
  Math.exp(-calm * seconds) * wave(seconds - late, perSecond, 0.25);
