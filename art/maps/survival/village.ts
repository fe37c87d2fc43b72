import { piggy } from "../army/army.ts";
import { MIDDLE } from "../army/formations.ts";
import {
  type Box,
  bombSite,
  directionPointer,
  group,
  type Place,
  type Things,
  tell,
  trigger,
} from "../mapWorkshop.ts";

/** The plane is so far below the upper edge of the screen at the least. */
const IN_SIGHT = 420;
const REACH = 85;
const FATAL = 999;
/** The bomb goes off just before the screen leaves it behind. */
const SHORT_FUSE = 4;
/** Nobody loses the flight by the nests from which he learns what to do. */
const LONG_FUSE = 6;

/** The army has left a bomb here. It ticks as soon as it can be seen; who flies over it in time gets what is in the nest. */
export function village(place: Place): Things {
  return nest(place, { blinkLoop: SHORT_FUSE });
}

/** One that may be lost. `outlook` says what comes after it. */
export const firstVillage = (place: Place, outlook: string): Things =>
  nest(place, { blinkLoop: LONG_FUSE, outlook });

function nest(place: Place, settings: Parameters<typeof bombSite>[1]): Things {
  const site = bombSite([0, 0, 3], settings);
  const savings = piggy([0, 0], { visible: false, isImmune: true, velocityY: 0 });
  const sign = directionPointer([0, -142, 6], { turn: 90, invisTime: 1 });
  // What reaches out of the map never goes off.
  const acrossScreen: Box = [-place[0], 0, 2 * MIDDLE - place[0], IN_SIGHT];
  return [
    group(
      place,
      site,
      sign,
      savings,
      trigger([0, 0], acrossScreen, [tell(site, "activate", 1), tell(sign, "activate", 1)], {
        deactivationType: "never",
      }),
      trigger(
        [0, 0],
        [-REACH, -REACH, REACH, REACH],
        [
          tell(site, "activate", 0),
          tell(sign, "activate", 0),
          tell(savings, "isImmune", 0),
          tell(savings, "takeDamage", FATAL),
        ],
        {
          deactivationType: "never",
        },
      ),
    ),
  ];
}
