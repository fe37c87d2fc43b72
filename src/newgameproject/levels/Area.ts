import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { type SavedValue, savedList } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { type Configuration, readConfiguration } from "../configuration.ts";
import { GameMode } from "./GameMode.ts";
import type { Level } from "./Level.ts";
import { LevelInfo } from "./LevelInfo.ts";

type MissionEntry = Configuration["jsonFiles/sideMission.json"][number][number];

const NONE = -999;
/** The first levels belong to no area. */
const FIRST_LEVEL = 2;
/** The side missions are drawn from the first missions of an area. */
const DRAWN_FROM = [0, 1, 2];

const modes: Readonly<Record<string, number>> = {
  BossChallenge: GameMode.BOSS_CHALLENGE,
  TimeChallenge: GameMode.TIME_CHALLENGE,
  WaveChallenge: GameMode.WAVE_CHALLENGE,
};

/** A challenge beside the levels. It comes in several sizes: the chosen one stays until the player has won it. */
export class MissionInfo {
  /** Id of the game mode that it is played in. */
  readonly mode: number | null;
  readonly waves: readonly number[];
  readonly timers: readonly number[];
  /** The size that was drawn at first; none for a mission that wasn't. */
  drawnIndex = NONE;
  /** What is noted of each size that is won. */
  private readonly notes: readonly string[];

  constructor(
    readonly name: string,
    readonly rules: MissionEntry[1],
    /** Of the whole area. */
    private readonly wins: SavedValue<readonly string[]>,
  ) {
    this.mode = modes[name] ?? null;
    this.waves = rules.Waves;
    this.timers = name === "WaveChallenge" ? rules.Waves.map(() => NONE) : rules.Timer;
    this.notes = this.waves.map((_, size) => `${name}_${size}`);
  }

  private isSizeWon(size: number): boolean {
    return this.wins.value.includes(this.notes[size] ?? "");
  }

  /** In how many of its sizes it is won. */
  get winCount(): number {
    let count = 0;
    for (let size = 0; size < this.notes.length; size++) if (this.isSizeWon(size)) count++;
    return count;
  }

  /** In all its sizes. */
  get isWon(): boolean {
    return this.winCount === this.notes.length;
  }

  /** The drawn size, then the first that isn't won yet. Who has won all of them plays the last one. */
  get chosenIndex(): number {
    if (this.drawnIndex !== NONE && !this.isSizeWon(this.drawnIndex)) return this.drawnIndex;
    const last = this.notes.length - 1;
    let size = 0;
    while (size < last && this.isSizeWon(size)) size++;
    return size;
  }

  /** The player has won it in the size that was chosen. */
  markWon(): void {
    if (!this.isWon) this.wins.value = [...this.wins.value, this.notes[this.chosenIndex]!];
  }
}

/** A part of the world with its levels and its side missions. */
export class Area {
  static areas: readonly Area[] = [];

  readonly missions: readonly MissionInfo[];
  readonly levels: readonly Level[];
  selectedMissions: readonly MissionInfo[];

  static loadAll(): void {
    Area.areas = (readConfiguration("jsonFiles/sideMission.json") ?? []).map(
      (missions, index) => new Area(index + 1, missions),
    );
  }

  /** Areas count from 1. */
  static getArea(number: number): Area | null {
    return Area.areas[number - 1] ?? null;
  }

  /** What a side mission costs that is played in this mode. */
  static getStaminaCost(number: number, mode: number): number {
    const mission = Area.getArea(number)?.missions.find((candidate) => candidate.mode === mode);
    return mission?.rules.staminaCost ?? 0;
  }

  private constructor(
    readonly number: number,
    missions: readonly MissionEntry[],
  ) {
    const wins = savedList(`${number}_MISSIONS_WON`, "|");
    this.missions = missions.map(([name, rules]) => new MissionInfo(name, rules, wins));
    this.levels = LevelInfo.levels
      .toArray()
      .filter((level) => level.index >= FIRST_LEVEL && Number(level.area) === number);
    this.selectedMissions = this.restoreSelection();
    if (this.selectedMissions.length < 2) this.selectedMissions = this.drawMissions();
  }

  private get selectionKey(): string {
    return `${this.number}_SELECTED_MISSIONS`;
  }

  /** Two different ones, each in a size drawn at random. They stay the player's from now on. */
  private drawMissions(): readonly MissionInfo[] {
    const places = new NumberPool(DRAWN_FROM, false);
    const drawn = [places.getNext(), places.getNext()].flatMap((place) => this.missions[place ?? 0] ?? []);
    for (const mission of drawn) mission.drawnIndex = PlatformService.getRandom(mission.waves.length);
    this.saveSelection(drawn, NONE);
    return drawn;
  }

  /** Progress begins anew with each start of the game. */
  private restoreSelection(): readonly MissionInfo[] {
    const fields = Storage.get(this.selectionKey, "").split("_");
    const selected: MissionInfo[] = [];
    for (let field = 0; field + 1 < fields.length; field += 4) {
      const mission = this.missions.find(({ name }) => name === fields[field]);
      if (!mission) continue;
      const index = Number(fields[field + 1]);
      mission.drawnIndex = index in mission.waves ? index : PlatformService.getRandom(mission.waves.length);
      selected.push(mission);
    }
    if (selected.length > 0) this.saveSelection(selected, "0.0");
    return selected;
  }

  private saveSelection(missions: readonly MissionInfo[], progress: string | number): void {
    const groups = missions.map(({ name, drawnIndex }) => [name, drawnIndex, progress, progress].join("_"));
    Storage.put(this.selectionKey, groups.join("_"));
  }
}
