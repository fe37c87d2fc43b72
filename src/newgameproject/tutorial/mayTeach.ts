import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { flight, isWarned } from "../flight/flight.ts";
import { hasNews } from "../flight/flightNews.ts";

/**
 * True if a lesson may be shown. Texts over a flight never overlap: warnings come first, then news, then hints of the
 * map. Other lessons wait until all of these have been read.
 */
export const mayTeach = () => !flight.levelExitStarted && !isWarned() && !hasNews() && !flight.message;

/** Steps without a lesson after each lesson, because players can learn only one thing at a time. */
const CALM = 12 * STEPS_PER_SECOND;

/** The time without lessons. Lessons about the buttons wait for its end, but those about things in the level can't. */
export const calm = {
  steps: 0,
  begin(): void {
    calm.steps = CALM;
  },
};
