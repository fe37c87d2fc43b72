import type { SavedValue } from "../../platform/files/SavedValue.ts";
import { flight } from "../flight/flight.ts";
import { GameMode } from "../levels/GameMode.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";

const { saviour, mercenary, bossRush, timeTrial } = PlayerProfile.bestWaves;

/** The record of survived waves for each mode that keeps one, by the mode's id. */
const bests: ReadonlyMap<number | undefined, SavedValue<number>> = new Map([
  [GameMode.SAVIOUR, saviour],
  [GameMode.MERCENARY, mercenary],
  [GameMode.BOSS_RUSH, bossRush],
  [GameMode.TIME_TRIAL, timeTrial],
]);

/** True if the player has survived more waves in this flight than ever before. */
let isRecord = false;
/** How many waves the map has, or null if they repeat without end. */
let wavesOnMap: number | null = null;

export function beginWaves(): void {
  PlayerProfile.survivedWaves = 0;
  isRecord = false;
  wavesOnMap = null;
}

export function setWavesOnMap(count: number): void {
  wavesOnMap = count;
}

/**
 * Counts one more wave that the player has survived. A record is saved at once, however the flight ends. Nothing counts
 * after the flight is lost.
 */
export function countWave(): void {
  if (flight.lostBecause) return;
  PlayerProfile.survivedWaves++;
  const best = bests.get(GameMode.current?.id);
  if (!best || PlayerProfile.survivedWaves <= best.value) return;
  best.value = PlayerProfile.survivedWaves;
  isRecord = true;
}

/** Returns how many waves the player has survived and his record, or null in modes that keep none. */
export function getWaveRecord() {
  const best = bests.get(GameMode.current?.id);
  return best ? { waves: PlayerProfile.survivedWaves, best: best.value, isRecord } : null;
}

/** Returns the number of the current wave, from 1, or null in modes that don't count waves. */
export function getWaveNumber(): number | null {
  const isCounted = getWaveTarget() !== null || bests.has(GameMode.current?.id);
  return isCounted ? PlayerProfile.survivedWaves + 1 : null;
}

/** How many waves the player has to survive to win, or null if waves don't win the flight. */
export const getWaveTarget = (): number | null => ShellHooks.getSideMissionRules()?.waves ?? null;

export function isWaveTargetReached(waves: number): boolean {
  const target = getWaveTarget();
  return target !== null && waves >= target;
}

/** The last wave of the flight, or null if the flight never ends. */
export const getLastWave = (): number | null => getWaveTarget() ?? wavesOnMap;
