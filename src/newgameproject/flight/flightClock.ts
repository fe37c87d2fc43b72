import { GameMode } from "../levels/GameMode.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { flight, requestScreen } from "./flight.ts";

/** How many seconds a time trial starts with. Beaten toys add more. */
export const TRIAL_SECONDS = 30;
/** The seconds that a player who pays to fly on gets at least. With fewer, it wouldn't be worth the price. */
const LEAST_TO_FLY_ON = 10;

/** The seconds in which the flight must be won, or null if there is no time limit. */
let limit: number | null = null;

/** Sets the time limit at the start of a flight. `missionSeconds` is the limit of a side mission. */
export function windFlightClock(missionSeconds: number | null): void {
  limit = GameMode.current?.id === GameMode.TIME_TRIAL ? TRIAL_SECONDS : missionSeconds;
}

export function getSecondsLeft(): number | null {
  const { levelTime } = ScoreManager;
  return limit === null || !levelTime ? null : Math.max(0, limit - levelTime.seconds);
}

/** Adds time after the player has paid to fly on, if the flight has a time limit. */
export function refillFlightClock(): void {
  const secondsLeft = getSecondsLeft();
  if (secondsLeft !== null) ScoreManager.levelTime?.addDelay(Math.max(0, LEAST_TO_FLY_ON - secondsLeft));
}

/** Ends a time trial when its time is up. Side missions end themselves. */
export function endOverdueTrial(): void {
  const isOver = GameMode.current?.id === GameMode.TIME_TRIAL && getSecondsLeft() === 0;
  if (isOver && !flight.levelExitStarted && !flight.screens.screenChangePending) endOverdueFlight();
}

export function endOverdueFlight(): void {
  flight.lostBecause = "Time's up";
  requestScreen("gameOver");
}
