import { bombSite, directionPointer, group, type Place, type Things, tell, trigger } from "../mapWorkshop.ts";

/** The plane is so far below the upper edge of the screen at the least. */
const IN_SIGHT = 420;
const REACH = 85;

/** The army has left a bomb here. It ticks as soon as it can be seen; who flies over it in time defuses it. */
export function village(place: Place): Things {
  const site = bombSite([0, 0, 3], { blinkLoop: 5 });
  const sign = directionPointer([0, -110, 6], { turn: 90, invisTime: 1 });
  return [
    group(
      place,
      site,
      sign,
      trigger([0, 0], [-500, 0, 500, IN_SIGHT], [tell(site, "activate", 1), tell(sign, "activate", 1)], {
        deactivationType: "never",
      }),
      trigger(
        [0, 0],
        [-REACH, -REACH, REACH, REACH],
        [tell(site, "activate", 0), tell(sign, "activate", 0)],
        {
          deactivationType: "never",
        },
      ),
    ),
  ];
}
