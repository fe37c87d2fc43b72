import { beetle } from "../army/army.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { course } from "../army/course.ts";
import { MIDDLE, row, swoop, wedge } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { egg, flyingClank, hatched } from "../army/motherClank.ts";
import { stolenRide } from "../army/stolenRides.ts";
import type { LandName } from "../journey.ts";
import {
  type Beat,
  map,
  powerUp,
  type Thing,
  type Things,
  tell,
  trigger,
  tutorialPanel,
} from "../mapWorkshop.ts";
import type { Attack } from "./attacks.ts";
import * as attacks from "./attacks.ts";
import { bombardment } from "./bombardment.ts";
import { village } from "./village.ts";

const {
  wound,
  together,
  swarm,
  kiteDance,
  balloonFences,
  spinningTops,
  payday,
  teaParty,
  mouseRace,
  stolen,
} = attacks;
const { ghostTrains, battery, tanks, lighthouses, alarmClocks, snipers, grandParade } = attacks;
const { bombing, chase, duel, circus, thunderstorm, lastStand, veterans } = attacks;

/** So many tiles of each land, from the sea to the snow, and on to the next sea. */
const roundTheWorld = (tiles: number, times = 1): readonly LandName[] =>
  Array.from({ length: times }, () =>
    (["sea", "farm", "canyon", "snow"] as const).flatMap((land) => Array.from({ length: tiles }, () => land)),
  ).flat();

/** What an encore is tougher by, each time. */
const GROWTH = 0.2;

interface Flight {
  readonly lands: readonly LandName[];
  readonly waves?: readonly Attack[];
  /** They come when the waves are over, again and again, and tougher each time. Without them, the flight is won then. */
  readonly encore?: readonly Attack[];
  /** How well the toys are wound up. */
  readonly turns?: number;
  /** What lies on the way, whoever comes meanwhile. */
  readonly way?: readonly Beat[];
  readonly more?: Things;
}

function fly(path: string, { lands, waves = [], encore = [], turns = 1, way = [], more = [] }: Flight) {
  const wind = (attacks: readonly Attack[]) => attacks.map((attack) => wound(turns, attack));
  const { map: size, frame, waves: send, score } = course(...lands);
  return map(path, {
    ...size,
    things: [frame, more, score(...way), send(wind(waves), wind(encore), GROWTH)],
  });
}

const medal = (x = MIDDLE): Thing => powerUp([x, 0, 12]);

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

/** So many of them on the way. */
const every = (seconds: number, count: number, make: (x: number) => Things | Thing): Attack =>
  Array.from({ length: count }, (_, index) => [
    seconds,
    [make(PLACES[index % PLACES.length] ?? MIDDLE)].flat(),
  ]);
const PLACES = [420, 900, 300, MIDDLE, 980, 360, 860];

/** Paid by the head: the guard brings machines, and whoever beats one can fly on in it. */
const mercenary: Flight = {
  turns: 2,
  lands: roundTheWorld(3, 3),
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
    [
      [0.4, swoop(1, 4)],
      [2, swoop(-1, 4)],
      [3, captainClaw(1800)],
    ],
  ],
  encore: [
    payday,
    together(swarm, tanks),
    stolen("helicopter", ...chase),
    together(kiteDance, bombing),
    together(alarmClocks, duel),
    payday,
    stolen("eggWalker", ...thunderstorm),
    together(mouseRace, circus),
    together(spinningTops, lastStand),
    together(grandParade, chase),
  ],
  way: every(34, 9, medal),
  more: [boarding, firstRide],
};

/** In every village ticks a bomb, and between them the army does its best to keep the player away. */
const saviour: Flight = {
  turns: 2,
  lands: roundTheWorld(3, 3),
  waves: [
    swarm,
    spinningTops,
    battery,
    chase,
    payday,
    circus,
    bombing,
    lighthouses,
    duel,
    payday,
    thunderstorm,
    alarmClocks,
    lastStand,
    // Who has made the bombs tick.
    [
      [0.4, swoop(1, 4)],
      [2, swoop(-1, 4)],
      [3, grandfatherTick(1800)],
    ],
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
    every(34, 9, medal),
  ),
};

/** Each beaten toy gives some seconds back: only who attacks gets to the end. */
const timeTrial: Flight = {
  turns: 2,
  lands: ["canyon", "canyon", "canyon", "canyon", "snow", "snow", "snow", "snow", "sea", "sea", "sea"],
  waves: [
    swarm,
    mouseRace,
    alarmClocks,
    circus,
    payday,
    balloonFences,
    chase,
    ghostTrains,
    thunderstorm,
    grandParade,
  ],
  way: [
    [8, medal()],
    [14, bombardment([MIDDLE, 0])],
    [16, medal(400)],
    [14, bombardment([MIDDLE, 0])],
  ],
};

/** One after the other, with a breath between them. The hen comes last. */
const bossRush: Flight = {
  lands: roundTheWorld(4),
  waves: [
    together(duel, [[5, captainClaw(3600)]]),
    payday,
    together(circus, [[5.5, grandfatherTick(4000)]]),
    payday,
    together(thunderstorm, [[6, flyingClank(5200)]]),
  ],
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
  waves: [
    [
      [0.6, row(egg, 4, 260)],
      [3.5, flyingClank(2400)],
    ],
  ],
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
    way: [[6, medal()]],
  } as const;
  return [
    ...fly(`maps/survival/${name}/${name}_basic`, { ...own, encore: basic }),
    ...fly(`maps/survival/${name}/${name}_cyborg`, {
      ...own,
      turns: 3,
      // The mission is over after a few waves: they mustn't come last.
      encore: [...cyborg.slice(0, 1), ...veterans.slice(index, index + 1), ...cyborg.slice(1)],
    }),
  ];
});
