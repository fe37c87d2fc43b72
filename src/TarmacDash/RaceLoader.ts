import type { TarmacDashMap } from "./TarmacDashMap.ts";

/** A file that is on its way makes the race wait; everything else that goes wrong calls it off. */
export type LoadResult = "loaded" | "waiting" | "failed";

/** Builds the whole race out of a level's file. The path comes without its ending. */
export function loadLevel(_map: TarmacDashMap, _path: string): LoadResult {
  return "failed";
}
