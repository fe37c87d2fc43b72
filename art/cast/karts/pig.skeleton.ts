/*
 * Makes the pig's player kart under 5, its place in `karts`.
 */
import { playerKart } from "../kartSkeleton.ts";
import { pig } from "../racers/pig.ts";

export const kart = playerKart(5, pig);
