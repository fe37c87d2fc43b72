import type { Piece } from "./road.ts";

/** What the player has to do. */
export type Task =
  // The game says "Aim for top 3 position", whatever stands here.
  | { readonly task: "race"; readonly target: 3 }
  | { readonly task: "time_trial" | "takedown" | "air_time"; readonly target: number };

/** What boxes can give. */
export const ITEMS = [
  "dropable_0",
  "dropable_1",
  "dropable_2",
  "shootable_1",
  "shootable_2",
  "shootable_3",
  "shield_1",
] as const;
type Item = (typeof ITEMS)[number];

export interface Race<PlaceName extends string> {
  readonly objective: Task;
  readonly laps: number;
  /**
   * Top speed of the average rival, which decides a race for places. The player drives at 125, and at 212 while he
   * boosts. Default: what keeps rivals near him.
   */
  readonly pace?: number;
  readonly rivalCount?: number;
  /** His place on the grid. Default: behind all rivals. */
  readonly playerStarts?: number;
  /** What boxes give. */
  readonly items?: readonly Item[];
  /** Pieces of road, and the names of the places that they lead through. The home straight comes by itself. */
  readonly lap: readonly (Piece | PlaceName)[];
}
