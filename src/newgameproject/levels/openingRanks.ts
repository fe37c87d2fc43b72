import { GameMode } from "./GameMode.ts";

/** The rank that a player needs for a mode. Modes that aren't listed are open to all. */
export const openingRanks: ReadonlyMap<number, number> = new Map([
  [GameMode.SAVIOUR, 3],
  [GameMode.TIME_TRIAL, 5],
  [GameMode.BOSS_RUSH, 5],
]);

export const isModeClosed = (mode: number, rank: number): boolean => rank < (openingRanks.get(mode) ?? 0);

/** Returns the titles of the modes that open with this rank. */
export const listOpenedModes = (rank: number): readonly string[] =>
  [...openingRanks].flatMap(([mode, needed]) => (needed === rank ? new GameMode(mode).title : []));
