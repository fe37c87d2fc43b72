import type { RideName } from "../../../src/newgameproject/player/rides/rideNames.ts";
import { beetle } from "../army/army.ts";
import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { course } from "../army/course.ts";
import { MIDDLE, row, swoop, wedge } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { egg, flyingClank, hatched } from "../army/motherClank.ts";
import { stolenRide } from "../army/stolenRides.ts";
import type { LandName } from "../journey.ts";
import {
  type Attack,
  type Beat,
  map,
  maps,
  powerUp,
  relay,
  type Thing,
  type Things,
  tell,
  trigger,
  tutorialMessage,
  tutorialPanel,
  vehicle,
} from "../mapWorkshop.ts";
import * as attacks from "./attacks.ts";
import { bombardment } from "./bombardment.ts";
import * as surprises from "./surprises.ts";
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
const { comets, landing, starfall, cellar, treasure } = surprises;

/** So many tiles of each land, from the sea to the snow, and on to the next sea. */
const roundTheWorld = (tiles: number, times = 1): readonly LandName[] =>
  Array.from({ length: times }, () =>
    (["sea", "farm", "canyon", "snow"] as const).flatMap((land) => Array.from({ length: tiles }, () => land)),
  ).flat();

/** The first lands of a flight, which then goes on over the canyon: the snow alone takes up 12 MB of textures. */
const withoutSnow = (lands: readonly LandName[]): readonly LandName[] =>
  lands.map((land, tile) => (tile < lands.indexOf("canyon") ? land : "canyon"));

/** What an encore is tougher by, each time. */
const GROWTH = 0.2;

interface Flight {
  readonly lands: readonly LandName[];
  readonly waves?: readonly Attack[];
  /** They come when the waves are over, again and again, and tougher each time. Without them, the flight is won then. */
  readonly encore?: readonly Attack[];
  /** How well the toys are wound up. */
  readonly turns?: number;
  /** What a toy's points are multiplied with. Where fewer of them come, each is worth more. */
  readonly worth?: number;
  /** What lies on the way, whoever comes meanwhile. */
  readonly way?: readonly Beat[];
  readonly more?: Things;
}

function fly({ lands, waves = [], encore = [], turns = 1, worth = 1, way = [], more = [] }: Flight) {
  const wind = (attacks: readonly Attack[]) => attacks.map((attack) => wound(turns, attack));
  const { map: size, frame, waves: send, score } = course(...lands);
  const things = [frame, more, score(...way), send(wind(waves), wind(encore), GROWTH)];
  return { ...size, xpMultiplier: worth, things };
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
const firstRide = relay([MIDDLE, 0], [tell(boarding, "activate", 1)], { name: "firstRide" });

/** So many of them on the way. */
const every = (seconds: number, count: number, make: (x: number) => Things | Thing): Attack =>
  Array.from({ length: count }, (_, index) => [
    seconds,
    [make(PLACES[index % PLACES.length] ?? MIDDLE)].flat(),
  ]);
const PLACES = [420, 900, 300, MIDDLE, 980, 360, 860];

const parked = (ride: RideName, x: number, settings = {}): Thing =>
  stolenRide(ride, [x, 0, 6], { velocityY: 0, ...settings });

/** Submarines lie in open water, and tanks stand on the land: once round the world takes 108 seconds. */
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

/** In the canyon, the same place comes again every nine seconds. */
const canyonMachines: Attack = [
  ...firstMachines,
  ...(["eggWalker", "snailTank", "corkTank", "turtleTank", "eggWalker", "snailTank"] as const).map(
    (ride): Beat => [27, parked(ride, 560)],
  ),
];

const gifts = together(
  every(28, 11, medal),
  every(59, 5, (x) => treasure([x, 0])),
);

/** Paid by the head: the guard brings machines, and whoever beats one can fly on in it. */
const mercenary: Flight = {
  turns: 1.8,
  lands: roundTheWorld(3, 3),
  waves: [
    [
      [0.4, row(beetle, 5)],
      [2, swoop(1, 4)],
      [2, swoop(-1, 4)],
      [2, wedge(beetle, 7, 110)],
    ],
    spinningTops,
    payday,
    together(duel, mouseRace),
    circus,
    payday,
    thunderstorm,
    bombing,
    payday,
    lastStand,
    together(chase, teaParty),
    comets,
    together(alarmClocks, snipers),
    payday,
    together(tanks, kiteDance),
    starfall,
    grandParade,
    [[0.4, swoop(1, 4)], [2, swoop(-1, 4)], ...announced(captainClaw(1800))],
  ],
  encore: [
    payday,
    together(swarm, tanks),
    chase,
    together(kiteDance, bombing),
    together(alarmClocks, duel),
    payday,
    stolen("eggWalker", ...thunderstorm),
    together(mouseRace, circus),
    together(spinningTops, lastStand),
    together(grandParade, chase),
  ],
  way: together(gifts, machines),
  more: [boarding, firstRide],
};

const GOAL = "Fly over each nest before its bomb goes off!";
const goal = tutorialMessage([MIDDLE, 0], { message: GOAL, pointerMessage: GOAL });
/** While the plane comes near. */
const tellGoal = () => trigger([MIDDLE, 0], [-640, -60, 640, 640], [tell(goal, "activate", 1, 0)]);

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
    [[1, goal, tellGoal()]],
    // Once more as the first nest comes into the picture.
    [[12, tellGoal()]],
    every(12, 26, (x) => village([x, 0])),
    every(28, 11, medal),
  ),
};

/** Each beaten toy gives some seconds back: only who attacks gets to the end. */
const timeTrial: Flight = {
  turns: 2,
  worth: 4,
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
  worth: 4,
  lands: roundTheWorld(4),
  waves: [
    together(duel, announced(captainClaw(3600), 2.4)),
    payday,
    together(circus, announced(grandfatherTick(4000), 2.9)),
    payday,
    together(thunderstorm, announced(flyingClank(5200), 3.4)),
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
  map("maps/survival/mercenary/mercenary", fly(mercenary)),
  map(
    "maps/survival/mercenary_1GB/mercenary",
    fly({ ...mercenary, lands: withoutSnow(mercenary.lands), way: together(gifts, canyonMachines) }),
  ),
  map("maps/survival/saviour/saviour", fly(saviour)),
  map("maps/survival/saviour_1GB/saviour", fly({ ...saviour, lands: withoutSnow(saviour.lands) })),
  map("maps/survival/timeTrial/timeTrial", fly(timeTrial)),
  map("maps/survival/bossRush/bossRush", fly(bossRush)),
].flat();

export const bossAreas = map(
  "maps/survival/bossAreas/bossAreas",
  fly({
    lands: ["snow", "snow", "sea", "sea"],
    waves: [[[0.6, row(egg, 4, 260)], ...announced(flyingClank(2400), 0.9)]],
    more: [hatched],
  }),
);

/** Somebody has left it there, with the key that gets one in. */
const waiting = (ride: RideName): Attack => [
  [8, vehicle([560, 0, 6], { ride }), tutorialMessage([560, -100, 12], { showActionsInWorld: "UP" })],
];

interface Skin {
  readonly lands: readonly LandName[];
  readonly way?: readonly Beat[];
  readonly basic: readonly Attack[];
  readonly cyborg: readonly Attack[];
}

/** Side missions are flown over one of these, by beginners and by those who have come further. Their waves never end. */
const SKINS: Readonly<Record<string, Skin>> = {
  // Out at sea, where a whale waits for somebody who can dive with it.
  "1-1_skin": {
    lands: ["sea"],
    way: waiting("whale"),
    basic: [swarm, kiteDance, spinningTops, payday, landing, balloonFences, teaParty],
    cyborg: [bombing, lighthouses, circus, payday, mouseRace, alarmClocks, lastStand],
  },
  "3-1_skin": {
    lands: ["farm", "canyon"],
    basic: [kiteDance, battery, swarm, payday, ghostTrains, landing, balloonFences],
    cyborg: [duel, comets, tanks, payday, snipers, chase, grandParade],
  },
  "4-1_skin": {
    lands: ["canyon", "snow"],
    basic: [spinningTops, battery, kiteDance, payday, comets, mouseRace, teaParty],
    cyborg: [thunderstorm, starfall, bombing, payday, alarmClocks, ghostTrains, lastStand],
  },
  // Nothing gets through the armour of a helicopter: once in a while, nobody has to be afraid.
  "4-2_skin": {
    lands: ["snow", "sea"],
    way: waiting("helicopter"),
    basic: [balloonFences, swarm, teaParty, payday, kiteDance, ghostTrains],
    cyborg: [chase, circus, mouseRace, payday, bombing, grandParade],
  },
  "5-1_skin": {
    lands: ["sea", "farm"],
    basic: [swarm, mouseRace, spinningTops, payday, lighthouses, kiteDance, alarmClocks],
    cyborg: [circus, snipers, starfall, payday, duel, thunderstorm, lastStand],
  },
};

export const sideMissions = Object.entries(SKINS).flatMap(
  ([name, { lands, way = [], basic, cyborg }], index) => {
    const own = {
      lands: lands.flatMap((land) => Array.from({ length: 8 / lands.length }, () => land)),
      way: [[6, medal()], ...way],
    } as const;
    return maps(`maps/survival/${name}`, {
      [`${name}_basic`]: fly({ ...own, encore: basic }),
      [`${name}_cyborg`]: fly({
        ...own,
        turns: 3,
        // The mission is over after a few waves: they mustn't come last.
        encore: [...cyborg.slice(0, 1), ...veterans.slice(index, index + 1), ...cyborg.slice(1)],
      }),
    });
  },
);
