import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { flight, isWarned } from "../flight/flight.ts";
import { hasNews } from "../flight/flightNews.ts";

/**
 * Texts over a flight never lie on each other: a warning comes first, then news, one after the other, and whoever teaches
 * something waits until both have been read. What the map itself teaches comes before all other lessons.
 */
export const mayTeach = () => !flight.levelExitStarted && !isWarned() && !hasNews() && !flight.message;

/** Nobody learns two things at a time: after each lesson comes a while without any. */
const CALM = 12 * STEPS_PER_SECOND;

/** What the level shows can't wait. The keys over it can: they are explained when this is over. */
export const calm = {
  steps: 0,
  begin(): void {
    calm.steps = CALM;
  },
};
