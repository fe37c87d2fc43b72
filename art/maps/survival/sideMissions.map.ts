import type { RideName } from "../../../src/newgameproject/player/rides/rideNames.ts";
import { MIDDLE } from "../army/formations.ts";
import type { LandName } from "../journey.ts";
import { type Attack, type Beat, maps, relay, tell, vehicle } from "../mapWorkshop.ts";
import { LENGTH } from "./areas.map.ts";
import * as attacks from "./attacks.ts";
import { bombardment } from "./bombardment.ts";
import { fly, medal, stretches } from "./flight.ts";
import { quickAttacks } from "./quickAttacks.ts";
import { comets, landing, starfall } from "./surprises.ts";

const { swarm, kiteDance, balloonFences, spinningTops, shortBreath, teaParty, mouseRace, veterans } = attacks;
const { ghostTrains, battery, tanks, lighthouses, alarmClocks, snipers, grandParade } = attacks;
const { bombing, chase, circus, thunderstorm, lastStand } = attacks;

/** Somebody has left it there. */
const waiting = (ride: RideName): Attack => [[2, vehicle([560, 0, 6], { ride })]];

/** Somebody lends it, and wants it back after so many seconds. */
function lent(ride: RideName, seconds: number): Attack {
  const machine = vehicle([560, 0, 6], { ride, name: "lent" });
  return [
    [2, machine],
    [seconds, relay([0, 0], [tell(machine, "change", "normal"), tell(machine, "playerType", "air")])],
  ];
}

/** The waves before the calm place, and those after it. */
type Waves = readonly [before: readonly Attack[], after: readonly Attack[]];

interface Skin {
  readonly lands: readonly LandName[];
  readonly way?: readonly Beat[];
  /** After the medal. */
  readonly gifts?: Attack;
  readonly basic: Waves;
  readonly cyborg: Waves;
}

/**
 * Side missions are flown over one of these, by beginners and by those who have come further. Each may be won after any
 * wave from the fourth on, so that the calm place lies before that one, and the hardest waves last.
 */
const SKINS: Readonly<Record<string, Skin>> = {
  // Out at sea, where a whale waits for somebody to fly with.
  "1-1_skin": {
    lands: ["sea"],
    gifts: waiting("whale"),
    basic: [
      [swarm, balloonFences],
      [kiteDance, spinningTops, landing, teaParty],
    ],
    cyborg: [
      [bombing, lighthouses, alarmClocks],
      [mouseRace, circus, lastStand],
    ],
  },
  // Look up: everybody falls out of the sky.
  "3-1_skin": {
    lands: ["farm", "canyon"],
    basic: [[landing], [comets, kiteDance, ghostTrains, landing, alarmClocks]],
    cyborg: [
      [kiteDance, comets, landing],
      [snipers, chase, grandParade],
    ],
  },
  // Look down: the land fires at whoever flies over it.
  "4-1_skin": {
    lands: ["canyon", "snow"],
    way: [[18, bombardment([MIDDLE, 0])]],
    basic: [
      [mouseRace, battery],
      [kiteDance, spinningTops, tanks, teaParty],
    ],
    cyborg: [
      [ghostTrains, battery, kiteDance],
      [tanks, bombing, thunderstorm],
    ],
  },
  // Nothing gets through the armour of a helicopter: for a while, nobody has to be afraid.
  "4-2_skin": {
    lands: ["snow", "sea"],
    gifts: lent("helicopter", 16),
    basic: [
      [swarm, spinningTops],
      [kiteDance, balloonFences, ghostTrains, teaParty],
    ],
    cyborg: [
      [mouseRace, kiteDance, circus],
      [bombing, chase, grandParade],
    ],
  },
  // A night out: beams swing, and over beginners flocks of light drift down.
  "5-1_skin": {
    lands: ["sea", "farm"],
    basic: [
      [swarm, starfall],
      [mouseRace, lighthouses, spinningTops, alarmClocks],
    ],
    cyborg: [
      [lighthouses, snipers, circus],
      [swarm, thunderstorm, lastStand],
    ],
  },
};

/** Who outlasts them all meets those after the calm place once more: nobody is left in peace at the end. */
const inOrder = ([before, after]: Waves) => ({
  waves: [...before, shortBreath(), ...after],
  encore: after,
});

export const sideMissions = Object.entries(SKINS).flatMap(
  ([name, { lands, way = [], gifts = [], basic, cyborg }], index) => {
    const own = {
      // The last land goes on for as long as the longest mission.
      lands: [...stretches(4, ...lands), ...stretches(LENGTH - 4 * lands.length, ...lands.slice(-1))],
      way,
      // Against the clock, luck with these would decide more than the player.
      gifts: [[0], [6, medal()], ...gifts],
    } as const;
    const quick = quickAttacks(index);
    return maps(`maps/survival/${name}`, {
      [`${name}_basic`]: fly({
        ...own,
        ...inOrder(basic),
        turns: [2.2, 3],
        quick: quick.basic,
        stragglers: 1,
      }),
      [`${name}_cyborg`]: fly({
        ...own,
        // Each land has its own veterans, and every mission lasts until they come.
        ...inOrder([cyborg[0], [...veterans.slice(index, index + 1), ...cyborg[1]]]),
        turns: [2.8, 3.6],
        stragglers: 2,
        quick: quick.cyborg,
      }),
    });
  },
);
