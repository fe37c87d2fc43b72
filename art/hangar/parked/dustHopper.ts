/*
 * Describes one parked plane, using a single ride record both as the plane's listed data and as
 * what biplane receives when it fits out a scene.
 */
import { starSign } from "../../cast/emblems.ts";
import { roadster } from "../../cast/frontBodies.ts";
import { wimbrel } from "../../cast/racers/wimbrel.ts";
import { biplane } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const ride = { kart: roadster, colours: wimbrel.colours, sign: starSign };

/** The plane that everybody begins with. */
export const dustHopper: ParkedPlane = {
  number: 1,
  pilot: "wimbrel",
  ride,
  propeller: [0, 40, -46],
  equip: (scene) => biplane(scene, ride),
};
