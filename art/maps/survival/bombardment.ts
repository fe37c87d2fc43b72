import { type Box, group, markers, type Place, type Things, tell, trigger } from "../mapWorkshop.ts";

/** The part of the way that lies under fire. The plane crosses it in ten seconds. */
const REACH: Box = [-640, -1200, 640, 0];

/**
 * Reticles close in on the plane while it is over this part of the land, and missiles hit the places that they mark.
 */
export function bombardment(place: Place): Things {
  const guns = markers([0, 0, 9], { box: REACH, timeInterval: [1.4, 2.2, 0.9] });
  return [group(place, guns, trigger([0, 0], REACH, [tell(guns, "activate", 1, 0)]))];
}
