import { type Box, group, markers, type Place, type Things, tell, trigger } from "../mapWorkshop.ts";

/** So much of the way lies under fire: ten seconds. */
const REACH: Box = [-640, -1200, 640, 0];

/** While the plane is over this part of the land, missiles come down wherever a reticle has closed in. */
export function bombardment(place: Place): Things {
  const guns = markers([0, 0, 9], { box: REACH, timeInterval: [1.4, 2.2, 0.9] });
  return [group(place, guns, trigger([0, 0], REACH, [tell(guns, "activate", 1, 0)]))];
}
