import type { Piece } from "./road.ts";

/** What the player has to do in a race. */
export type Task =
  // The game always says "Aim for top 3 position", so no other target is allowed.
  | { readonly task: "race"; readonly target: 3 }
  | { readonly task: "time_trial" | "takedown" | "air_time"; readonly target: number };

/** What item boxes can give. */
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
   * Top speed of the average rival, which decides how hard a race for places is. The player drives at 125, and at 212
   * during a boost. By default, rivals stay near the player.
   */
  readonly pace?: number;
  readonly rivalCount?: number;
  /** The player's place on the grid. By default, he starts behind all rivals. */
  readonly playerStarts?: number;
  /** What the boxes of this race give. By default, any item. */
  readonly items?: readonly Item[];
  /** Pieces of road, and the names of the places they lead through. The home straight is added at the end. */
  readonly lap: readonly (Piece | PlaceName)[];
}
