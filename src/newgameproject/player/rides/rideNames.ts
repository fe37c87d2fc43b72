import { fail, type Shape } from "../../../platform/files/shapes.ts";

/** What a player can get into, by the names that maps use. */
const NAMES = [
  "corkTank",
  "snailTank",
  "turtleTank",
  "eggWalker",
  "helicopter",
  "whale",
  "lanternFish",
] as const;

export type RideName = (typeof NAMES)[number];

export const rideName: Shape<RideName> = (value, place) =>
  NAMES.find((name) => name === value) ?? fail(place, `one of ${NAMES.join(", ")}`, value);
