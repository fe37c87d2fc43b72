import type { RideName } from "../../../src/newgameproject/player/rides/rideNames.ts";
import { beetle, mouse } from "../army/army.ts";
import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { MIDDLE, row, swoop, wedge } from "../army/formations.ts";
import { stolenRide } from "../army/stolenRides.ts";
import { type Attack, type Beat, relay, type Thing, tell, tutorialPanel } from "../mapWorkshop.ts";
import * as attacks from "./attacks.ts";
import { every, type Flight, inTwoSizes, medal, roundTheWorld } from "./flight.ts";
import { cellar, starfall, treasure } from "./surprises.ts";

const { together, swarm, kiteDance, spinningTops, breath, teaParty, mouseRace, stolen } = attacks;
const { tanks, alarmClocks, snipers, grandParade } = attacks;
const { bombing, chase, duel, circus, thunderstorm, lastStand } = attacks;

const boarding = tutorialPanel([MIDDLE, 0], {
  box: [0, 0, 0, 0],
  activationType: "switch",
  sceneName: "tankEntry",
  activationCountType: "lifetime",
  minLoopCount: 1,
});
/** Explains how to board a ride. It goes on when the first one is beaten, which then waits for the player. */
const firstRide = relay([MIDDLE, 0], [tell(boarding, "activate", 1)], { name: "firstRide" });

const parked = (ride: RideName, x: number, settings = {}): Thing =>
  stolenRide(ride, [x, 0, 6], { velocityY: 0, ...settings });

/**
 * Submarines come over open water, and tanks over land. The pauses fit the lands, which take 108 seconds for a round.
 */
const firstMachines: Attack = [
  [6.2, parked("whale", 420, { hpSwitchToActivate: `0-${firstRide.kind}.${firstRide.name}` })],
  [9, parked("lanternFish", 420)],
  [19, parked("corkTank", 800)],
  [27, parked("turtleTank", 560)],
];
const machines: Attack = [
  ...firstMachines,
  [27, parked("eggWalker", 700)],
  [26, parked("whale", 420)],
  [28, parked("snailTank", 520)],
  [27, parked("corkTank", 560)],
  [27, parked("turtleTank", 760)],
  [26.2, parked("lanternFish", 420)],
  [28, parked("eggWalker", 800)],
];

/** For flights that stay over the canyon, where the same place comes again every nine seconds. */
const canyonMachines: Attack = [
  ...firstMachines,
  ...(["eggWalker", "snailTank", "corkTank", "turtleTank", "eggWalker", "snailTank"] as const).map(
    (ride): Beat => [27, parked(ride, 560)],
  ),
];

/** Mice that rush at the plane from the corners, so that the player can't stay in one place. */
const raiders = every(6, 54, (x) => mouse([x < MIDDLE ? 90 : 1190, 0]));

const gifts = together(
  raiders,
  every(19, 17, medal),
  every(59, 5, (x) => treasure([x, 0])),
);

/**
 * This mode pays for each beaten toy. The army brings stolen rides, and the player can fly on in those that he beats.
 */
const mercenary: Flight = {
  // A good pilot lasts for ten minutes here, and should still rise by only one rank at a time.
  worth: 0.35,
  turns: [1.7, 2.7],
  stragglers: 1,
  lands: roundTheWorld(3, 3),
  waves: [
    [
      [0.4, row(beetle, 5)],
      [2, swoop(1, 4)],
      [2, swoop(-1, 4)],
      [2, wedge(beetle, 7, 110)],
    ],
    spinningTops,
    breath(),
    together(duel, mouseRace),
    circus,
    breath(),
    thunderstorm,
    cellar,
    bombing,
    breath(),
    lastStand,
    together(chase, teaParty),
    together(alarmClocks, snipers),
    breath(),
    together(tanks, kiteDance),
    starfall,
    grandParade,
    [[0.4, swoop(1, 4)], [2, swoop(-1, 4)], ...announced(captainClaw(2600))],
  ],
  encore: [
    breath(),
    together(swarm, tanks),
    chase,
    together(kiteDance, bombing),
    together(alarmClocks, duel),
    breath(),
    stolen("eggWalker", ...thunderstorm),
    together(mouseRace, circus),
    together(spinningTops, lastStand),
    together(grandParade, chase),
  ],
  way: together(gifts, machines),
  more: [boarding, firstRide],
};

export const mercenaryFlights = inTwoSizes("mercenary", mercenary, { way: together(gifts, canyonMachines) });
