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
/** The index of the first level that belongs to an area. */
const FIRST_LEVEL = 2;
/** The places in the area's list from which its side missions are chosen at random. */
const DRAWN_FROM = [0, 1, 2];

const modes: Readonly<Record<string, number>> = {
  BossChallenge: GameMode.BOSS_CHALLENGE,
  TimeChallenge: GameMode.TIME_CHALLENGE,
  WaveChallenge: GameMode.WAVE_CHALLENGE,
};

/** A side mission, which comes in several sizes. The chosen size stays until the player has won it. */
export class MissionInfo {
  /** The id of the mode in which it is played. */
  readonly mode: number | null;
  readonly waves: readonly number[];
  readonly timers: readonly number[];
  /** The size that was chosen at random at first, or `NONE` if the mission wasn't chosen. */
  drawnIndex = NONE;
  /** What is saved for each size when the player wins it. */
  private readonly notes: readonly string[];

  constructor(
    readonly name: string,
    readonly rules: MissionEntry[1],
    /** The saved wins of the whole area. */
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

  /** How many sizes the player has won. */
  get winCount(): number {
    let count = 0;
    for (let size = 0; size < this.notes.length; size++) if (this.isSizeWon(size)) count++;
    return count;
  }

  /** True if the player has won all sizes. */
  get isWon(): boolean {
    return this.winCount === this.notes.length;
  }

  /**
   * The size to play: the one chosen at random, then the smallest that isn't won yet. Once all are won, it is the last
   * one.
   */
  get chosenIndex(): number {
    if (this.drawnIndex !== NONE && !this.isSizeWon(this.drawnIndex)) return this.drawnIndex;
    const last = this.notes.length - 1;
    let size = 0;
    while (size < last && this.isSizeWon(size)) size++;
    return size;
  }

  /** Saves that the player has won the chosen size. */
  markWon(): void {
    if (!this.isWon) this.wins.value = [...this.wins.value, this.notes[this.chosenIndex]!];
  }
}

/** A part of the world, with its levels and side missions. */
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

  /** Returns an area by its number, from 1. */
  static getArea(number: number): Area | null {
    return Area.areas[number - 1] ?? null;
  }

  /** Returns the energy that the area's side mission in this mode costs. */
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

  /** Chooses two different missions at random, each in a random size, and saves them for the player. */
  private drawMissions(): readonly MissionInfo[] {
    const places = new NumberPool(DRAWN_FROM, false);
    const drawn = [places.getNext(), places.getNext()].flatMap((place) => this.missions[place ?? 0] ?? []);
    for (const mission of drawn) mission.drawnIndex = PlatformService.getRandom(mission.waves.length);
    this.saveSelection(drawn, NONE);
    return drawn;
  }

  /** Loads the saved missions. Their progress isn't kept: it starts again with each launch of the game. */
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
