/*
 * Collects the films of one kart by name, all based on one straight pose with the racer's own
 * gaze.
 */
import { airFilms, IN_THE_AIR } from "./airFilms.ts";
import { DRIVING, drivingFilms } from "./drivingFilms.ts";
import type { Film } from "./Film.ts";
import { hitFilms } from "./hitFilms.ts";
import { AT_REST, type KartPose } from "./pose.ts";
import type { Racer } from "./Racer.ts";

/** All animations that the race plays. */
export const NEEDED: readonly string[] = [...DRIVING, ...IN_THE_AIR, "skid", "hurt"];

/**
 * If two groups share a name, the later one wins. Only the hit films ignore `rival`.
 */
export function kartAnimations(racer: Racer, rival: boolean): Record<string, Film> {
  const straight: KartPose = { ...AT_REST, look: racer.gaze };
  return {
    ...drivingFilms(racer, straight, rival),
    ...airFilms(straight, rival),
    ...hitFilms(straight),
  };
}
