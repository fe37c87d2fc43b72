import { savedCount, savedFlag } from "../../../platform/files/SavedValue.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import { flight } from "../../flight/flight.ts";
import { endOverdueFlight } from "../../flight/flightClock.ts";
import { broadcastGuiEvent, GuiEvent } from "../../ids/GuiEvent.ts";
import { Area, type MissionInfo } from "../../levels/Area.ts";
import { describeDuel } from "../../levels/duellists.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { CASH, CurrencyWallet, GOLD } from "../../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { type MissionReward, ShellHooks, type SideMissionRules } from "../../ShellHooks.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";

/** Stands for a mission without a time limit, or without a limit of waves. */
const UNLIMITED = -999;

/** Names of the maps over which side missions are flown. */
const MAPS = ["1-1_skin", "3-1_skin", "4-1_skin", "4-2_skin", "5-1_skin"];
/** From this area on, side missions use the harder one of the two flights over each map. */
export const HARD_AREA = 4;

/** The area of the last mission that the player flew. New players begin in the first one. */
const flownArea = savedCount("LAST_MISSION_AREA", 1, 1);

/** One mission of an area, in the size in which the player flies it. */
export class SideMission {
  /** The chosen mission. It counts only while a mode of side missions is played. */
  static current: SideMission | null = null;
  /** The area that the hangar shows. */
  static shownArea = 1;
  /** True if the hangar opens with the missions. */
  static areAskedFor = false;

  /** True once the player has found the missions. */
  static readonly areKnown = savedFlag("knowsMissions");

  /** The last open area. Each rank opens one more. */
  static get lastArea(): number {
    return Math.min(PlayerProfile.currentRank, Area.areas.length);
  }

  /** True if the player has won this round of a mission in the shown area. "1006 2" is the last round of mode 1006. */
  static isWon(name: string): boolean {
    const { wins, round } = findRound(name);
    return wins > round;
  }

  /** True if this round is the one that is offered now. */
  static isNext(name: string): boolean {
    const { wins, round } = findRound(name);
    return wins === round;
  }

  /** Shows the next area, or with -1 the previous one. */
  static showArea(step: number): void {
    const number = SideMission.shownArea + step;
    if (number < 1 || number > SideMission.lastArea) return;
    SideMission.shownArea = number;
    broadcastGuiEvent(GuiEvent.REFRESH);
  }

  /** Shows the area where the player flew last. */
  static openLastArea(): void {
    SideMission.shownArea = Math.min(flownArea.value, SideMission.lastArea);
    broadcastGuiEvent(GuiEvent.REFRESH);
  }

  readonly map: string | null;
  /** What the mission changes in its flight. */
  readonly rules: SideMissionRules;
  private readonly size: number;

  constructor(
    readonly area: Area,
    readonly info: MissionInfo,
  ) {
    this.size = info.chosenIndex;
    const land = MAPS[PlatformService.getRandom(MAPS.length)];
    const kind = area.number < HARD_AREA ? "basic" : "cyborg";
    this.map = info.mode === GameMode.BOSS_CHALLENGE ? null : `maps/survival/${land}/${land}_${kind}.map`;
    const { waves: most, seconds } = this;
    this.rules = {
      ...info.rules,
      area: area.number,
      step: area.number + this.size,
      areaMap: this.map && `maps/survival/areas/area${area.number}.map`,
      goal: this.goal,
      waves: most === UNLIMITED ? null : most,
      seconds: seconds > 0 ? seconds : null,
    };
  }

  get waves(): number {
    return Math.trunc(this.info.waves[this.size] ?? UNLIMITED);
  }

  get seconds(): number {
    return this.info.timers[this.size] ?? UNLIMITED;
  }

  /** The task of the mission, in a few words. */
  get goal(): string {
    const { waves, seconds, info } = this;
    if (info.mode === GameMode.BOSS_CHALLENGE) return describeDuel(this.area.number, seconds);
    return seconds > 0 ? `${waves} waves in ${seconds} s` : `${waves} waves`;
  }

  choose(): void {
    SideMission.current = this;
    LevelInfo.selectGameModeByName(LevelInfo.getGameModeName(this.info.mode ?? GameMode.STORY));
  }

  /** Call this when the player starts the mission. */
  setOut(): void {
    flownArea.value = this.area.number;
  }

  isSideMissionTimeUp(): boolean {
    return this.seconds > 0 && (ScoreManager.levelTime?.seconds ?? 0) >= this.seconds;
  }

  /** True if the area now offers the mission in another size. */
  get isPast(): boolean {
    return this.size !== this.info.chosenIndex;
  }

  /** Pays the promised reward. Call this when the mission is won. */
  payReward(): MissionReward {
    const { cash, gold } = this.info.rules;
    this.info.markWon();
    CurrencyWallet.addCurrency(cash, CASH);
    CurrencyWallet.addCurrency(gold, GOLD);
    return { cash, gold };
  }
}

/** Rounds go by the number of wins, because the size of a mission's first round is random. */
function findRound(name: string) {
  const [mode, round = 0] = name.split(" ").map(Number);
  const { missions = [] } = Area.getArea(SideMission.shownArea) ?? {};
  const mission = missions.find((candidate) => candidate.mode === mode);
  return { wins: mission?.winCount ?? 0, round };
}

const getPlayed = () => (GameMode.current?.sideMission ? SideMission.current : null);

ShellHooks.getSideMissionMap = () => SideMission.current?.map ?? null;
ShellHooks.getSideMissionRules = () => getPlayed()?.rules ?? null;
ShellHooks.rewardSideMission = () => getPlayed()?.payReward() ?? null;
ShellHooks.endOverdueMission = () => {
  const isOver =
    !flight.screens.currentScreen &&
    !flight.screens.screenChangePending &&
    (getPlayed()?.isSideMissionTimeUp() ?? false);
  if (isOver) endOverdueFlight();
  return isOver;
};

registerStatics({
  name: "SideMission",
  phase: "game",
  _initStatic: () => {
    SideMission.current = null;
    SideMission.shownArea = 1;
  },
});
