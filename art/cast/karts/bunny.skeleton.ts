/*
 * Makes the bunny's player kart under 2, its place in `karts`.
 */
import { playerKart } from "../kartSkeleton.ts";
import { bunny } from "../racers/bunny.ts";

export const kart = playerKart(2, bunny);
