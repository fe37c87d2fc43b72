import { GameMode } from "../levels/GameMode.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { flight, requestScreen } from "./flight.ts";

/** What a time trial begins with; beaten toys add to it. */
export const TRIAL_SECONDS = 30;
/** Nobody pays to fly on for a moment. */
const LEAST_TO_FLY_ON = 10;

/** Seconds in which the flight has to be won; null where nobody flies against the clock. */
let limit: number | null = null;

/** At the start of a flight, with the time that a side mission allows. */
export function windFlightClock(missionSeconds: number | null): void {
  limit = GameMode.current?.id === GameMode.TIME_TRIAL ? TRIAL_SECONDS : missionSeconds;
}

export function getSecondsLeft(): number | null {
  const { levelTime } = ScoreManager;
  return limit === null || !levelTime ? null : Math.max(0, limit - levelTime.seconds);
}

/** The player has paid to fly on with a time trial. */
export function refillTrialClock(): void {
  if (GameMode.current?.id !== GameMode.TIME_TRIAL) return;
  ScoreManager.levelTime?.addDelay(Math.max(0, LEAST_TO_FLY_ON - (getSecondsLeft() ?? 0)));
}

/** Side missions end by themselves. */
export function endOverdueTrial(): void {
  const isOver = GameMode.current?.id === GameMode.TIME_TRIAL && getSecondsLeft() === 0;
  if (isOver && !flight.levelExitStarted && !flight.screens.screenChangePending) endOverdueFlight();
}

export function endOverdueFlight(): void {
  flight.lostBecause = "Time's up";
  requestScreen("gameOver");
}
