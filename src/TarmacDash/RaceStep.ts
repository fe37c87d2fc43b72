import type { TarmacDashMap } from "./TarmacDashMap.ts";

/** The road's part of one step of the race. The player's kart has moved already. */
export function updateMap(_map: TarmacDashMap): void {}

/** Sorts all karts by how far they have come and gives each its place. */
export function rankRacers(): void {}

/** Lets go of everything that the race has loaded. */
export function deallocateMap(_map: TarmacDashMap): void {}
