import type { RideName } from "../../../src/newgameproject/player/rides/rideNames.ts";
import { MIDDLE } from "../army/formations.ts";
import type { LandName } from "../journey.ts";
import { type Attack, type Beat, maps, vehicle } from "../mapWorkshop.ts";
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

interface Skin {
  readonly lands: readonly LandName[];
  readonly way?: readonly Beat[];
  /** After the medal. */
  readonly gifts?: Attack;
  readonly basic: readonly Attack[];
  readonly cyborg: readonly Attack[];
}

/**
 * Side missions are flown over one of these, by beginners and by those who have come further. Their waves never end, and
 * the mission may be won after any from the third on: the one without a fight comes before.
 */
const SKINS: Readonly<Record<string, Skin>> = {
  // Out at sea, where a whale waits for somebody to fly with.
  "1-1_skin": {
    lands: ["sea"],
    gifts: waiting("whale"),
    basic: [swarm, shortBreath(), kiteDance, spinningTops, landing, balloonFences, teaParty],
    cyborg: [bombing, shortBreath(), lighthouses, circus, mouseRace, alarmClocks, lastStand],
  },
  // Look up: everybody falls out of the sky.
  "3-1_skin": {
    lands: ["farm", "canyon"],
    basic: [landing, shortBreath(), comets, kiteDance, swarm, ghostTrains, balloonFences],
    cyborg: [comets, shortBreath(), landing, snipers, kiteDance, chase, grandParade],
  },
  // Look down: the land fires at whoever flies over it.
  "4-1_skin": {
    lands: ["canyon", "snow"],
    way: [[18, bombardment([MIDDLE, 0])]],
    basic: [battery, shortBreath(), spinningTops, tanks, kiteDance, mouseRace, teaParty],
    cyborg: [battery, shortBreath(), tanks, kiteDance, ghostTrains, bombing, thunderstorm],
  },
  // Nothing gets through the armour of a helicopter: once in a while, nobody has to be afraid.
  "4-2_skin": {
    lands: ["snow", "sea"],
    gifts: waiting("helicopter"),
    basic: [balloonFences, shortBreath(), swarm, teaParty, kiteDance, ghostTrains],
    cyborg: [chase, shortBreath(), circus, mouseRace, bombing, grandParade],
  },
  // A night out: beams swing, and over beginners flocks of light drift down.
  "5-1_skin": {
    lands: ["sea", "farm"],
    basic: [lighthouses, shortBreath(), swarm, starfall, mouseRace, spinningTops, alarmClocks],
    cyborg: [lighthouses, shortBreath(), swarm, circus, snipers, thunderstorm, lastStand],
  },
};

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
      [`${name}_basic`]: fly({ ...own, turns: [2.8, 2.8], encore: basic, quick: quick.basic, stragglers: 1 }),
      [`${name}_cyborg`]: fly({
        ...own,
        turns: [4.5, 4.5],
        stragglers: 2,
        quick: quick.cyborg,
        // The mission is over after a few waves: they mustn't come last.
        encore: [...cyborg.slice(0, 2), ...veterans.slice(index, index + 1), ...cyborg.slice(2)],
      }),
    });
  },
);
