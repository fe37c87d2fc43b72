/*
 * Makes the panda's player kart under 4, its place in `karts`.
 */
import { playerKart } from "../kartSkeleton.ts";
import { panda } from "../racers/panda.ts";

export const kart = playerKart(4, panda);
