import { GameMode } from "../levels/GameMode.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { flight } from "../views/flight.ts";
import { getLastWave } from "../waves/countWave.ts";
import { getSecondsLeft, TRIAL_SECONDS } from "./flightClock.ts";
import { getStarMeasure } from "./flightStars.ts";
import { ScoreManager } from "./ScoreManager.ts";

/** The first flight teaches by playing, and needs no words. */
const goals: ReadonlyMap<number | undefined, string> = new Map([
  [GameMode.SAVIOUR, "Fly over each nest before its bomb goes off!"],
  [GameMode.MERCENARY, "Beat a machine, and you can ride it!"],
  [GameMode.BOSS_RUSH, "Three bosses, one after the other!"],
  [GameMode.TIME_TRIAL, `Only ${TRIAL_SECONDS} seconds! Beaten toys add more, alarm clocks the most.`],
]);

/** What the player has to do in this flight, in one line. */
export function getFlightGoal(): string {
  const mission = ShellHooks.getSideMissionRules();
  return mission ? `GOAL: ${mission.goal}` : (goals.get(GameMode.current?.id) ?? "");
}

const countOf = (count: number, one: string, more: string) => `${count} ${count === 1 ? one : more}`;

/** How much of that he has done, for the result; empty where the toys that he beat say it all. */
export function describeDeed(): string {
  const mode = GameMode.current?.id;
  if (mode === GameMode.SAVIOUR) return countOf(ScoreManager.nestsSaved, "nest saved", "nests saved");
  const { survivedWaves } = PlayerProfile;
  if (getStarMeasure() === "time")
    return flight.levelExitStarted ? `${Math.floor(getSecondsLeft() ?? 0)} s left` : "";
  if (mode === GameMode.TIME_TRIAL) return `${survivedWaves} of ${getLastWave() ?? survivedWaves} waves`;
  return mode === GameMode.BOSS_RUSH ? countOf(ScoreManager.bossKills, "boss beaten", "bosses beaten") : "";
}
