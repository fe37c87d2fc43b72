/*
 * Makes the raccoon's rival kart; player karts use number 1 as well.
 */
import { rivalKart } from "../kartSkeleton.ts";
import { raccoon } from "../racers/raccoon.ts";

export const kart = rivalKart(1, raccoon);
