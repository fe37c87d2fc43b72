/*
 * Makes the wimbrel's player kart under 1, its place in `karts`.
 */
import { playerKart } from "../kartSkeleton.ts";
import { wimbrel } from "../racers/wimbrel.ts";

export const kart = playerKart(1, wimbrel);
