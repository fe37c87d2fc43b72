import { beetle } from "../army/army.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { course } from "../army/course.ts";
import { MIDDLE, row, swoop, wedge } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { flyingClank, hatched } from "../army/motherClank.ts";
import { stolenRide } from "../army/stolenRides.ts";
import type { LandName } from "../journey.ts";
import { type Beat, map, powerUp, type Things, tell, trigger, tutorialPanel } from "../mapWorkshop.ts";
import type { Attack } from "./attacks.ts";
import * as attacks from "./attacks.ts";
import { village } from "./village.ts";

const { swarm, kiteDance, balloonFences, spinningTops, payday, teaParty, mouseRace, stolen } = attacks;
const { ghostTrains, battery, tanks, alarmClocks, snipers, grandParade } = attacks;
const { bombing, chase, duel, circus, thunderstorm, lastStand, veterans } = attacks;

const FROM_SEA_TO_SNOW: readonly LandName[] = (["sea", "farm", "canyon", "snow"] as const).flatMap((land) =>
  Array.from({ length: 4 }, () => land),
);

interface Flight {
  readonly lands?: readonly LandName[];
  /** They come until they are outlasted, or without an end. */
  readonly waves: readonly Attack[];
  readonly isEndless?: boolean;
  /** What lies on the way, whoever comes meanwhile. */
  readonly way?: readonly Beat[];
  readonly more?: Things;
}

function fly(
  path: string,
  { lands = FROM_SEA_TO_SNOW, waves, isEndless = false, way = [], more = [] }: Flight,
) {
  const { map: size, frame, waves: send, score } = course(...lands);
  return map(path, { ...size, things: [frame, more, score(...way), send(isEndless, ...waves)] });
}

const medal = (x = MIDDLE) => powerUp([x, 0, 12]);

const boarding = tutorialPanel([MIDDLE, 0], {
  box: [0, 0, 0, 0],
  activationType: "switch",
  sceneName: "tankEntry",
  activationCountType: "lifetime",
  minLoopCount: 1,
});
/** Goes on when the first machine is beaten, which then waits for the player. */
const firstRide = trigger([MIDDLE, 0], [0, 0, 0, 0], [tell(boarding, "activate", 1)], {
  name: "firstRide",
  activationType: "otherSwitch",
});

/** Paid by the head: the guard brings machines, and whoever beats one can fly on in it. */
const mercenary: Flight = {
  waves: [
    [
      [
        0.4,
        stolenRide("whale", [MIDDLE, 0, 8], { hpSwitchToActivate: `0-${firstRide.kind}.${firstRide.name}` }),
      ],
      [2, row(beetle, 5)],
      [2, swoop(1, 4)],
    ],
    stolen("lanternFish", [2, swoop(-1, 4)], [2, wedge(beetle, 7, 110)]),
    payday,
    stolen("corkTank", ...duel),
    stolen("helicopter", ...circus),
    payday,
    stolen("snailTank", ...thunderstorm),
    stolen("turtleTank", ...bombing),
    payday,
    stolen("eggWalker", ...lastStand),
    chase,
    alarmClocks,
    tanks,
    grandParade,
  ],
  way: [
    [12, medal(400)],
    [35, medal(880)],
    [35, medal()],
  ],
  more: [boarding, firstRide],
};

/** In every village ticks a bomb, and between them the army does its best to keep the player away. */
const saviour: Flight = {
  waves: [
    swarm,
    spinningTops,
    battery,
    chase,
    payday,
    circus,
    bombing,
    duel,
    payday,
    thunderstorm,
    alarmClocks,
    lastStand,
  ],
  way: [
    [9, village([420, 0])],
    [14, village([900, 0])],
    [6, medal()],
    [9, village([300, 0])],
    [15, village([MIDDLE, 0])],
    [14, village([980, 0])],
    [6, medal(400)],
    [9, village([360, 0])],
    [14, village([860, 0])],
  ],
};

/** Each beaten toy gives some seconds back: only who attacks gets to the end. */
const timeTrial: Flight = {
  lands: ["canyon", "canyon", "canyon", "canyon", "snow", "snow", "snow", "snow", "sea", "sea", "sea"],
  waves: [
    swarm,
    mouseRace,
    alarmClocks,
    circus,
    balloonFences,
    chase,
    ghostTrains,
    thunderstorm,
    grandParade,
  ],
  way: [
    [8, medal()],
    [30, medal(400)],
  ],
};

/** One after the other, with a breath between them. The hen comes last. */
const bossRush: Flight = {
  waves: [[[1, captainClaw(3000)]], payday, [[1, grandfatherTick(3200)]], payday, [[1, flyingClank(4000)]]],
  way: [
    [3, medal()],
    [30, medal()],
    [30, medal()],
  ],
  more: [hatched],
};

/** Browsers that don't tell how much memory there is get the "1GB" maps. */
export const modes = [
  fly("maps/survival/mercenary/mercenary", mercenary),
  fly("maps/survival/mercenary_1GB/mercenary", mercenary),
  fly("maps/survival/saviour/saviour", saviour),
  fly("maps/survival/saviour_1GB/saviour", saviour),
  fly("maps/survival/timeTrial/timeTrial", timeTrial),
  fly("maps/survival/bossRush/bossRush", bossRush),
].flat();

export const bossAreas = fly("maps/survival/bossAreas/bossAreas", {
  lands: ["snow", "snow", "sea", "sea"],
  waves: [[[1, flyingClank(2400)]]],
  more: [hatched],
});

/** Side missions are flown over one of these, by beginners and by those who have come further. Their waves never end. */
const SKINS = {
  "1-1_skin": {
    lands: ["sea", "farm"],
    basic: [swarm, kiteDance, spinningTops, payday, balloonFences, teaParty],
    cyborg: [bombing, mouseRace, circus, payday, alarmClocks, lastStand],
  },
  "3-1_skin": {
    lands: ["farm", "canyon"],
    basic: [kiteDance, battery, swarm, payday, ghostTrains, balloonFences],
    cyborg: [duel, snipers, tanks, payday, chase, grandParade],
  },
  "4-1_skin": {
    lands: ["canyon", "snow"],
    basic: [spinningTops, battery, kiteDance, payday, mouseRace, teaParty],
    cyborg: [thunderstorm, alarmClocks, bombing, payday, ghostTrains, lastStand],
  },
  "4-2_skin": {
    lands: ["snow", "sea"],
    basic: [balloonFences, swarm, teaParty, payday, kiteDance, ghostTrains],
    cyborg: [chase, circus, mouseRace, payday, bombing, grandParade],
  },
  "5-1_skin": {
    lands: ["sea", "farm"],
    basic: [swarm, mouseRace, spinningTops, payday, kiteDance, alarmClocks],
    cyborg: [circus, snipers, duel, payday, thunderstorm, lastStand],
  },
} as const;

export const sideMissions = Object.entries(SKINS).flatMap(([name, { lands, basic, cyborg }], index) => {
  const own = {
    lands: lands.flatMap((land) => Array.from({ length: 4 }, () => land)),
    isEndless: true,
    way: [[6, medal()]],
  } as const;
  return [
    ...fly(`maps/survival/${name}/${name}_basic`, { ...own, waves: basic }),
    ...fly(`maps/survival/${name}/${name}_cyborg`, {
      ...own,
      // The mission is over after a few waves: they mustn't come last.
      waves: [...cyborg.slice(0, 1), ...veterans.slice(index, index + 1), ...cyborg.slice(1)],
    }),
  ];
});
