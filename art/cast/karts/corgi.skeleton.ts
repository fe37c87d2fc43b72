/*
 * Makes the corgi's player kart under 3, its place in `karts`.
 */
import { playerKart } from "../kartSkeleton.ts";
import { corgi } from "../racers/corgi.ts";

export const kart = playerKart(3, corgi);
