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

/** A ride that waits for the player. */
const waiting = (ride: RideName): Attack => [[2, vehicle([560, 0, 6], { ride })]];

/** A ride that the player can use for this many seconds. */
function lent(ride: RideName, seconds: number): Attack {
  const machine = vehicle([560, 0, 6], { ride, name: "lent" });
  return [
    [2, machine],
    [seconds, relay([0, 0], [tell(machine, "change", "normal"), tell(machine, "playerType", "air")])],
  ];
}

/** The waves before the pause, and those after it. */
type Waves = readonly [before: readonly Attack[], after: readonly Attack[]];

interface Skin {
  readonly lands: readonly LandName[];
  readonly way?: readonly Beat[];
  /** Gifts that come after the medal. */
  readonly gifts?: Attack;
  readonly basic: Waves;
  readonly cyborg: Waves;
}

/**
 * The lands and attacks of side missions. Each has a version for beginners and one for later players. A mission can end
 * after any wave from the fourth on, so the pause comes before that one, and the hardest waves come last.
 */
const SKINS: Readonly<Record<string, Skin>> = {
  // A flight out at sea, where a whale waits for a rider.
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
  // All toys fall out of the sky.
  "3-1_skin": {
    lands: ["farm", "canyon"],
    basic: [[landing], [comets, kiteDance, ghostTrains, landing, alarmClocks]],
    cyborg: [
      [kiteDance, comets, landing],
      [snipers, chase, grandParade],
    ],
  },
  // The land shoots at the plane.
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
  // The player can borrow a helicopter. Its armour is so thick that he is safe for a while.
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
  // A flight with swinging beams. Beginners also meet flocks of light that drift down.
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

/**
 * In missions that go on after the last wave, the waves after the pause repeat, so that there is no rest at the end.
 */
const inOrder = ([before, after]: Waves) => ({
  waves: [...before, shortBreath(), ...after],
  encore: after,
});

export const sideMissions = Object.entries(SKINS).flatMap(
  ([name, { lands, way = [], gifts = [], basic, cyborg }], index) => {
    const own = {
      // The last land repeats, so that there is land for the longest mission.
      lands: [...stretches(4, ...lands), ...stretches(LENGTH - 4 * lands.length, ...lands.slice(-1))],
      way,
      // Flights against the clock leave these out, because luck with them would decide more than the player.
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
        // The veterans come early enough for every mission. Each land has its own.
        ...inOrder([cyborg[0], [...veterans.slice(index, index + 1), ...cyborg[1]]]),
        turns: [2.8, 3.6],
        stragglers: 2,
        quick: quick.cyborg,
      }),
    });
  },
);
