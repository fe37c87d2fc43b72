import { GameMode } from "../../../src/newgameproject/levels/GameMode.ts";
import { endlessCourse } from "../army/course.ts";
import { MIDDLE } from "../army/formations.ts";
import type { LandName } from "../journey.ts";
import { type Attack, type Beat, map, powerUp, type Thing, type Things } from "../mapWorkshop.ts";
import { wound } from "./attacks.ts";

// What the flights of all modes have in common.

/** So many tiles of each land. */
export const stretches = (tiles: number, ...lands: readonly LandName[]): readonly LandName[] =>
  lands.flatMap((land) => Array.from({ length: tiles }, () => land));

/** From the sea to the snow, and on to the next sea. */
export const roundTheWorld = (tiles: number, times = 1): readonly LandName[] =>
  Array.from({ length: times }, () => stretches(tiles, "sea", "farm", "canyon", "snow")).flat();

/** The first lands of a flight, which then goes on over the canyon: the snow alone takes up 12 MB of textures. */
const withoutSnow = (lands: readonly LandName[]): readonly LandName[] =>
  lands.map((land, tile) => (tile < lands.indexOf("canyon") ? land : "canyon"));

/** What an encore is tougher by, each time: in the end, no gun is good enough. */
const GROWTH = 0.3;

export interface Flight {
  readonly lands: readonly LandName[];
  readonly waves?: readonly Attack[];
  /** They come when the waves are over, again and again, and tougher each time. Without them, the flight is won then. */
  readonly encore?: readonly Attack[];
  /** They come instead of all these where the player flies against the clock. */
  readonly quick?: readonly Attack[];
  /** What lies on the way only where he doesn't. */
  readonly gifts?: Attack;
  /** How well the toys of the first wave are wound up, and those of the last: each comes with a little more. */
  readonly turns?: readonly [first: number, last: number];
  /** The next wave doesn't wait for so many toys that are left. */
  readonly stragglers?: number;
  /** What a toy's points are multiplied with. Where fewer of them come, each is worth more. */
  readonly worth?: number;
  /** What lies on the way, whoever comes meanwhile. */
  readonly way?: readonly Beat[];
  readonly more?: Things;
}

export function fly({
  lands,
  waves = [],
  encore = [],
  quick = [],
  gifts = [],
  turns = [1, 1],
  stragglers = 0,
  worth = 1,
  way = [],
  more = [],
}: Flight) {
  const [first, last] = turns;
  const growing = waves.map((wave, index) => wound(first + ((last - first) * index) / waves.length, wave));
  const { map: size, frame, waves: send, aside, score } = endlessCourse(...lands);
  const endless = encore.map((wave) => wound(last, wave));
  const unhurried = quick.length > 0 ? [GameMode.WAVE_CHALLENGE] : [];
  const things = [
    frame,
    more,
    score(...way),
    send(growing, endless, { hpGrowth: GROWTH, stragglers, modes: unhurried }),
    quick.length > 0 ? send([], quick, { modes: [GameMode.TIME_CHALLENGE] }) : [],
    gifts.length > 0 ? aside(unhurried, gifts) : [],
  ];
  return { ...size, xpMultiplier: worth, things };
}

/**
 * Devices with little memory fly without the snow, and with whatever else `small` changes. So do browsers that don't tell
 * how much there is.
 */
export const inTwoSizes = (name: string, flight: Flight, small: Partial<Flight> = {}) =>
  [
    map(`maps/survival/${name}/${name}`, fly(flight)),
    map(`maps/survival/${name}_1GB/${name}`, fly({ ...flight, lands: withoutSnow(flight.lands), ...small })),
  ].flat();

export const medal = (x = MIDDLE): Thing => powerUp([x, 0, 12]);
/** Its gun changes all the time: the player catches the one that he wants. */
export const wheelOfGuns = (x = MIDDLE): Thing => powerUp([x, 0, 12], { isRandom: true });

/** So many of them on the way. */
export const every = (seconds: number, count: number, make: (x: number) => Things | Thing): Attack =>
  Array.from({ length: count }, (_, index) => [
    seconds,
    [make(PLACES[index % PLACES.length] ?? MIDDLE)].flat(),
  ]);
const PLACES = [420, 900, 300, MIDDLE, 980, 360, 860];
