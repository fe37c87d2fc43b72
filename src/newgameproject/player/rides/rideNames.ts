/*
 * Lists the ride names once and derives from that list both the compile-time type and the check of
 * values from files.
 */
import { fail, type Shape } from "../../../platform/files/shapes.ts";

/** The names by which maps call the rides. */
export const rideNames = [
  "corkTank",
  "snailTank",
  "turtleTank",
  "eggWalker",
  "helicopter",
  "whale",
  "lanternFish",
] as const;

export type RideName = (typeof rideNames)[number];

export const rideName: Shape<RideName> = (value, place) =>
  rideNames.find((name) => name === value) ?? fail(place, `one of ${rideNames.join(", ")}`, value);
