/*
 * Makes the frog's rival kart; player karts use number 2 as well.
 */
import { rivalKart } from "../kartSkeleton.ts";
import { frog } from "../racers/frog.ts";

export const kart = rivalKart(2, frog);
