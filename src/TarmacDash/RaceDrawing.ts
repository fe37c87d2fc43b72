import type { Batch } from "../platform/graphics/Batch.ts";
import type { TarmacDashMap } from "./TarmacDashMap.ts";

/** Draws the race as the last step left it, from the sky to the nearest kart. */
export function paintMap(_map: TarmacDashMap, _batch: Batch): void {}
