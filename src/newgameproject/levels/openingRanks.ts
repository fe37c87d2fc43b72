import { GameMode } from "./GameMode.ts";

/** The rank that a player needs for a mode. All others are open to everybody. */
export const openingRanks: ReadonlyMap<number, number> = new Map([
  [GameMode.SAVIOUR, 3],
  [GameMode.TIME_TRIAL, 5],
  [GameMode.BOSS_RUSH, 5],
]);

export const isModeClosed = (mode: number, rank: number): boolean => rank < (openingRanks.get(mode) ?? 0);

/** What the modes are called that come with this rank. */
export const listOpenedModes = (rank: number): readonly string[] =>
  [...openingRanks].flatMap(([mode, needed]) => (needed === rank ? new GameMode(mode).title : []));
