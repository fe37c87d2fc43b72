import { type Configuration, readConfiguration } from "../configuration.ts";

type Rank = Configuration["jsonFiles/ranks.json"][number];

/** The ranks of players, counted from 1. */
export class PlayerRankInfo {
  static ranks: readonly Rank[] = [];

  static load(): void {
    PlayerRankInfo.ranks = readConfiguration("jsonFiles/ranks.json") ?? [];
  }

  static getRankName(rank: number): string {
    return PlayerRankInfo.ranks[rank - 1]?.Name ?? "";
  }

  /** Names of rewards with their amounts. */
  static getRankRewards(rank: number): Rank["Rewards"] {
    return PlayerRankInfo.ranks[rank - 1]?.Rewards ?? [];
  }

  /** Ids of the items that the shop sells from this rank on. */
  static getRankUnlocks(rank: number): Rank["Unlocks"] {
    return PlayerRankInfo.ranks[rank - 1]?.Unlocks ?? [];
  }

  /** The experience that leads from the previous rank to this one. Infinite after the last rank. */
  static getRankXP(rank: number): number {
    return PlayerRankInfo.ranks[rank - 1]?.XP ?? Number.POSITIVE_INFINITY;
  }
}
