/*
 * Turns the driver entry `DRIVERS.wimbrel` into a plane: `biplane` takes the wings' colours and
 * sign from the same ride as the kart.
 */
import { DRIVERS } from "../../cast/drivers.ts";
import { HERO } from "../../flight/planes/heroName.ts";
import { biplane } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const ride = DRIVERS.wimbrel;

/** The plane that every player begins with. */
export const dustHopper: ParkedPlane = {
  number: 1,
  pilot: "wimbrel",
  ride,
  propeller: [0, 40, -46],
  equip: (scene) => biplane(scene, ride, { name: HERO }),
};
