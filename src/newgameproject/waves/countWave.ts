import type { SavedValue } from "../../platform/files/SavedValue.ts";
import { flight } from "../flight/flight.ts";
import { GameMode } from "../levels/GameMode.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";

const { saviour, mercenary, bossRush, timeTrial } = PlayerProfile.bestWaves;

/** Where the most waves are kept that the player has lasted, by the ids of the modes that ask for it. */
const bests: ReadonlyMap<number | undefined, SavedValue<number>> = new Map([
  [GameMode.SAVIOUR, saviour],
  [GameMode.MERCENARY, mercenary],
  [GameMode.BOSS_RUSH, bossRush],
  [GameMode.TIME_TRIAL, timeTrial],
]);

/** Whether this flight went further than all before it. */
let isRecord = false;
/** How many waves the map has; null where they come again and again. */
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
 * The player has lasted one more wave of his flight. A record counts at once, however the flight ends; but who has lost
 * lasts no more.
 */
export function countWave(): void {
  if (flight.lostBecause) return;
  PlayerProfile.survivedWaves++;
  const best = bests.get(GameMode.current?.id);
  if (!best || PlayerProfile.survivedWaves <= best.value) return;
  best.value = PlayerProfile.survivedWaves;
  isRecord = true;
}

/** How far the player has come, where that is kept. */
export function getWaveRecord() {
  const best = bests.get(GameMode.current?.id);
  return best ? { waves: PlayerProfile.survivedWaves, best: best.value, isRecord } : null;
}

/** Which wave the player is in; null where waves decide nothing. */
export function getWaveNumber(): number | null {
  const isCounted = getWaveTarget() !== null || bests.has(GameMode.current?.id);
  return isCounted ? PlayerProfile.survivedWaves + 1 : null;
}

/** With so many waves the flight is won; null where it isn't. */
export const getWaveTarget = (): number | null => ShellHooks.getSideMissionRules()?.waves ?? null;

export function isWaveTargetReached(waves: number): boolean {
  const target = getWaveTarget();
  return target !== null && waves >= target;
}

/** The flight is won after this one; null where it never ends. */
export const getLastWave = (): number | null => getWaveTarget() ?? wavesOnMap;
