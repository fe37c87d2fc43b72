/*
 * Makes the penguin's rival kart; player karts use number 3 as well.
 */
import { rivalKart } from "../kartSkeleton.ts";
import { penguin } from "../racers/penguin.ts";

export const kart = rivalKart(3, penguin);
