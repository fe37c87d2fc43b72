import { areaGuests } from "../levels/flight/areaGuests.ts";
import { GameMode } from "../levels/GameMode.ts";
import { PERCENT_FOR_STARS } from "../levels/stars.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { getLastWave, getWaveRecord } from "../waves/countWave.ts";
import { flight } from "./flight.ts";
import { getSecondsLeft, TRIAL_SECONDS } from "./flightClock.ts";

/** The goal of each mode, by its id. The first flight has none, because it teaches the player as he goes. */
const goals: ReadonlyMap<number | undefined, string> = new Map([
  [GameMode.SAVIOUR, "Fly over each nest before its bomb goes off!"],
  [GameMode.MERCENARY, "Beat a machine, and you can ride it!"],
  [GameMode.BOSS_RUSH, "Three bosses, one after the other!"],
  [GameMode.TIME_TRIAL, `Only ${TRIAL_SECONDS} seconds! Toys you beat add time, alarm clocks the most.`],
  [GameMode.TIME_CHALLENGE, "Toys stay until you shoot them!"],
]);

/** Returns what the player has to do in this flight, in one line. */
export function getFlightGoal(): string {
  const mission = ShellHooks.getSideMissionRules();
  return [mission && `GOAL: ${mission.goal}`, goals.get(GameMode.current?.id)].filter(Boolean).join(". ");
}

/** Names the guns that the player can use in this flight without having bought them. */
export function describeLoan(): string {
  const names = GameMode.isStory ? [] : GunLoadout.lentGuns.map(InformationUnit.getDisplayName);
  return names.length === 0 ? "" : `Yours to try: ${names.join(" and ")}`;
}

/** Names the special guests of a side mission. */
export function describeGuests(): string {
  const mission = ShellHooks.getSideMissionRules();
  return (mission?.areaMap && areaGuests[mission.area - 1]?.news) || "";
}

/** Says what earns all stars. Empty in modes that count waves, or where there is only a boss to beat. */
export function describeStars(): string {
  if (getWaveRecord() || GameMode.current?.id === GameMode.BOSS_CHALLENGE) return "";
  return `3 stars: shoot down ${PERCENT_FOR_STARS[2]}% of the toys`;
}

const partOf = (done: number, what: string) => `${done} of ${getLastWave() ?? done} ${what}`;

/**
 * Says how much of the goal the player has reached, for the results. Empty if the number of beaten toys says it all.
 */
export function describeDeed(): string {
  const { survivedWaves } = PlayerProfile;
  const { nestsSaved } = ScoreManager;
  switch (GameMode.current?.id) {
    case GameMode.SAVIOUR:
      return `${nestsSaved} ${nestsSaved === 1 ? "nest" : "nests"} saved`;
    case GameMode.TIME_TRIAL:
      return partOf(survivedWaves, "waves");
    case GameMode.BOSS_RUSH:
      return partOf(ScoreManager.bossKills, "bosses");
    default:
      return describeTimeLeft();
  }
}

/** Says how much time was left. Empty for a lost flight, whatever the clock shows. */
function describeTimeLeft(): string {
  const seconds = flight.levelExitStarted ? getSecondsLeft() : null;
  return seconds === null ? "" : `${Math.floor(seconds)} s left`;
}
