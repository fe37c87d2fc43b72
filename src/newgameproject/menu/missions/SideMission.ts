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

/** As long as it takes, or as many as come. */
const UNLIMITED = -999;

/** Lands over which side missions are flown. */
const MAPS = ["1-1_skin", "3-1_skin", "4-1_skin", "4-2_skin", "5-1_skin"];
/** From here on, the harder ones of the two flights over a land are flown. */
export const HARD_AREA = 4;

/** The area of the last mission that was flown. Everybody begins in the first one. */
const flownArea = savedCount("LAST_MISSION_AREA", 1, 1);

/** One challenge of an area, in the size in which it is flown. */
export class SideMission {
  /** The chosen one. It counts while one of the modes of side missions is played. */
  static current: SideMission | null = null;
  /** The area that the hangar shows. */
  static shownArea = 1;
  /** The hangar opens with them. */
  static areAskedFor = false;

  /** Whether the player has found them. */
  static readonly areKnown = savedFlag("knowsMissions");

  /** With each rank, the player gets one area further. */
  static get lastArea(): number {
    return Math.min(PlayerProfile.currentRank, Area.areas.length);
  }

  /** Whether the player has won this round of a mission of the shown area: "1006 2" is the last one of that mode. */
  static isWon(name: string): boolean {
    const { wins, round } = findRound(name);
    return wins > round;
  }

  /** Whether this is the round that is offered now. */
  static isNext(name: string): boolean {
    const { wins, round } = findRound(name);
    return wins === round;
  }

  /** Shows the next area, or with -1 the one before. */
  static showArea(step: number): void {
    const number = SideMission.shownArea + step;
    if (number < 1 || number > SideMission.lastArea) return;
    SideMission.shownArea = number;
    broadcastGuiEvent(GuiEvent.REFRESH);
  }

  /** Where the player flew last. */
  static openLastArea(): void {
    SideMission.shownArea = Math.min(flownArea.value, SideMission.lastArea);
    broadcastGuiEvent(GuiEvent.REFRESH);
  }

  readonly map: string | null;
  /** What it changes in its flight. */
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

  /** What has to be done, in a few words. */
  get goal(): string {
    const { waves, seconds, info } = this;
    if (info.mode === GameMode.BOSS_CHALLENGE) return describeDuel(this.area.number, seconds);
    return seconds > 0 ? `${waves} waves in ${seconds} s` : `${waves} waves`;
  }

  choose(): void {
    SideMission.current = this;
    LevelInfo.selectGameModeByName(LevelInfo.getGameModeName(this.info.mode ?? GameMode.STORY));
  }

  /** The player sets out for it. */
  setOut(): void {
    flownArea.value = this.area.number;
  }

  isSideMissionTimeUp(): boolean {
    return this.seconds > 0 && (ScoreManager.levelTime?.seconds ?? 0) >= this.seconds;
  }

  /** The area offers it in another size by now. */
  get isPast(): boolean {
    return this.size !== this.info.chosenIndex;
  }

  /** It is won: the player gets what was promised for it. */
  payReward(): MissionReward {
    const { cash, gold } = this.info.rules;
    this.info.markWon();
    CurrencyWallet.addCurrency(cash, CASH);
    CurrencyWallet.addCurrency(gold, GOLD);
    return { cash, gold };
  }
}

/** The size of a mission's first round is drawn by lot, so rounds go by the number of wins. */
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
