import { hasNews } from "../score/flightNews.ts";
import { flight, isWarned } from "../views/flight.ts";

/**
 * Texts over a flight never lie on each other: a warning comes first, then news, one after the other, and whoever teaches
 * something waits until both have been read.
 */
export const mayTeach = () => !flight.levelExitStarted && !isWarned() && !hasNews();
