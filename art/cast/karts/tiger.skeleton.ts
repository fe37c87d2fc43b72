/*
 * Makes the tiger's player kart under 6, its place in `karts`.
 */
import { playerKart } from "../kartSkeleton.ts";
import { tiger } from "../racers/tiger.ts";

export const kart = playerKart(6, tiger);
