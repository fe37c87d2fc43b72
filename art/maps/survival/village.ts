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

/** The plane is always at least this far below the upper edge of the screen. */
const IN_SIGHT = 420;
const REACH = 85;
const FATAL = 999;
/** With this fuse, the bomb goes off just before the screen leaves it behind. */
const SHORT_FUSE = 4;
/** The first nests have a longer fuse, because they teach the player what to do. */
const LONG_FUSE = 6;

/**
 * A nest with a bomb, which ticks as soon as it is on the screen. A player who flies over it in time gets the coins in
 * the nest.
 */
export function village(place: Place): Things {
  return nest(place, { blinkLoop: SHORT_FUSE });
}

/** A nest for practice, which may be lost. `outlook` says what comes after it. */
export const firstVillage = (place: Place, outlook: string): Things =>
  nest(place, { blinkLoop: LONG_FUSE, outlook });

function nest(place: Place, settings: Parameters<typeof bombSite>[1]): Things {
  const site = bombSite([0, 0, 3], settings);
  const savings = piggy([0, 0], { visible: false, isImmune: true, velocityY: 0 });
  const sign = directionPointer([0, -142, 6], { turn: 90, invisTime: 1 });
  // This area must stay on the map, because a trigger that reaches over the edge never goes off.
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
