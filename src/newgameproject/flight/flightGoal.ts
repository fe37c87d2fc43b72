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

/** The first flight teaches by playing, and needs no words. */
const goals: ReadonlyMap<number | undefined, string> = new Map([
  [GameMode.SAVIOUR, "Fly over every nest in time!"],
  [GameMode.MERCENARY, "Beat a machine, and you can ride it!"],
  [GameMode.BOSS_RUSH, "Three bosses, one after the other!"],
  [GameMode.TIME_TRIAL, `Only ${TRIAL_SECONDS} seconds! Beaten toys add more, alarm clocks the most.`],
  [GameMode.TIME_CHALLENGE, "They stay until you shoot them!"],
]);

/** What the player has to do in this flight, in one line. */
export function getFlightGoal(): string {
  const mission = ShellHooks.getSideMissionRules();
  return [mission && `GOAL: ${mission.goal}`, goals.get(GameMode.current?.id)].filter(Boolean).join(". ");
}

/** Which guns hang on his plane though he hasn't bought them. */
export function describeLoan(): string {
  const names = GameMode.isStory ? [] : GunLoadout.lentGuns.map(InformationUnit.getDisplayName);
  return names.length === 0 ? "" : `Lent: ${names.join(" and ")}`;
}

/** Who else will be on the way of a side mission. */
export function describeGuests(): string {
  const mission = ShellHooks.getSideMissionRules();
  return (mission?.areaMap && areaGuests[mission.area - 1]?.news) || "";
}

/** What has to be done for all stars; empty where waves count more, or nobody but a boss is to be stopped. */
export function describeStars(): string {
  if (getWaveRecord() || GameMode.current?.id === GameMode.BOSS_CHALLENGE) return "";
  return `3 stars: shoot down ${PERCENT_FOR_STARS[2]}% of the toys`;
}

const partOf = (done: number, what: string) => `${done} of ${getLastWave() ?? done} ${what}`;

/** How much of that he has done, for the result; empty where the toys that he beat say it all. */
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

/** A lost flight has no time to spare, whatever the clock says. */
function describeTimeLeft(): string {
  const seconds = flight.levelExitStarted ? getSecondsLeft() : null;
  return seconds === null ? "" : `${Math.floor(seconds)} s left`;
}
