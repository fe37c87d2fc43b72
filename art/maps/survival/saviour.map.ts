import { mouse } from "../army/army.ts";
import { announced } from "../army/boss.ts";
import { MIDDLE, swoop } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import type { Things } from "../mapWorkshop.ts";
import * as attacks from "./attacks.ts";
import { every, type Flight, inTwoSizes, medal, roundTheWorld } from "./flight.ts";
import { firstVillage, village } from "./village.ts";

const { together, wound, swarm, kiteDance, spinningTops, payday, teaParty, mouseRace, ghostTrains } = attacks;
const { lighthouses, alarmClocks, grandParade, bombing, chase, duel, circus, thunderstorm, lastStand } =
  attacks;

/** How far from the middle a nest lies. Farther to the left, the bar with the player's health would cover it. */
const ASIDE = 270;

/** Two nests, one on each side. With 1 the left one comes first, with -1 the right one. */
const twins = (first: 1 | -1): Things => [
  ...village([MIDDLE - ASIDE * first, 0]),
  ...village([MIDDLE + ASIDE * first, -130]),
];

/**
 * Each village has a bomb that ticks, and the army tries to keep the player away from it. It sends no toys that are on
 * the land, because these would hide the nests.
 */
const saviour: Flight = {
  worth: 0.4,
  turns: [1, 9],
  lands: roundTheWorld(3, 3),
  waves: [
    swarm,
    spinningTops,
    kiteDance,
    payday,
    teaParty,
    chase,
    payday,
    circus,
    mouseRace,
    bombing,
    payday,
    lighthouses,
    ghostTrains,
    thunderstorm,
    payday,
    together(alarmClocks, kiteDance),
    together(lastStand, swarm),
    // The boss who made all the bombs.
    [[0.4, swoop(1, 4)], [2, swoop(-1, 4)], ...announced(grandfatherTick(2300, 3))],
  ],
  encore: [
    payday,
    together(spinningTops, duel),
    together(mouseRace, chase),
    together(swarm, kiteDance, circus),
    together(teaParty, bombing),
    payday,
    together(lighthouses, mouseRace),
    // Fully wound up, these toys would hide all others behind their shots.
    together(wound(0.4, alarmClocks), circus),
    together(ghostTrains, wound(0.6, thunderstorm)),
    together(wound(0.4, grandParade), lastStand),
  ],
  way: together(
    // The first nests come early, while the goal can still be read.
    [
      [4, firstVillage([MIDDLE, 0], "The next one is practice, too.")],
      [8, firstVillage([420, 0], "From now on, save them all!")],
    ],
    [[12, []], ...every(12, 6, (x) => village([Math.max(x, MIDDLE - ASIDE), 0]))],
    // Later the nests come in pairs, one on each side. A player who has saved the first must still get to the other.
    [[84, []], ...every(12, 19, (x) => twins(x < MIDDLE ? 1 : -1))],
    // Toys always get in the way: first kites from one side, later mice as well, and at last kites from both sides.
    [[64, []], ...every(5, 52, (x) => swoop(x < MIDDLE ? 1 : -1, 4))],
    [[110, []], ...every(7, 31, (x) => mouse([x < MIDDLE ? 220 : 1060, 0]))],
    [[158, []], ...every(5, 34, (x) => swoop(x < MIDDLE ? -1 : 1, 5))],
    every(19, 17, medal),
  ),
};

export const saviourFlights = inTwoSizes("saviour", saviour);
