import { announced } from "../army/boss.ts";
import { swoop } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { map } from "../mapWorkshop.ts";
import * as attacks from "./attacks.ts";
import { every, type Flight, fly, medal, roundTheWorld, withoutSnow } from "./flight.ts";
import { cellar, landing } from "./surprises.ts";
import { village } from "./village.ts";

const { together, swarm, kiteDance, balloonFences, spinningTops, payday, teaParty, mouseRace } = attacks;
const { ghostTrains, battery, lighthouses, alarmClocks, grandParade } = attacks;
const { bombing, chase, duel, circus, thunderstorm, lastStand } = attacks;

/** In every village ticks a bomb, and between them the army does its best to keep the player away. */
const saviour: Flight = {
  turns: 3,
  lands: roundTheWorld(3, 3),
  waves: [
    swarm,
    spinningTops,
    battery,
    landing,
    chase,
    payday,
    circus,
    cellar,
    bombing,
    lighthouses,
    duel,
    payday,
    thunderstorm,
    alarmClocks,
    lastStand,
    // Who has made the bombs tick.
    [[0.4, swoop(1, 4)], [2, swoop(-1, 4)], ...announced(grandfatherTick(1800))],
  ],
  encore: [
    payday,
    together(swarm, battery),
    together(kiteDance, duel),
    together(spinningTops, chase),
    together(balloonFences, bombing),
    payday,
    together(teaParty, mouseRace),
    together(alarmClocks, circus),
    together(ghostTrains, thunderstorm),
    together(grandParade, lastStand),
  ],
  way: together(
    every(12, 26, (x) => village([x, 0])),
    every(28, 11, medal),
  ),
};

/** Browsers that don't tell how much memory there is get the "1GB" map. */
export const saviourFlights = [
  map("maps/survival/saviour/saviour", fly(saviour)),
  map("maps/survival/saviour_1GB/saviour", fly({ ...saviour, lands: withoutSnow(saviour.lands) })),
].flat();
