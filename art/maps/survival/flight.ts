import { GameMode } from "../../../src/newgameproject/levels/GameMode.ts";
import { endlessCourse } from "../army/course.ts";
import { MIDDLE } from "../army/formations.ts";
import type { LandName } from "../journey.ts";
import { type Attack, type Beat, map, powerUp, type Thing, type Things } from "../mapWorkshop.ts";
import { wound } from "./attacks.ts";

// What the flights of all modes share.

/** Repeats each land for this many tiles. */
export const stretches = (tiles: number, ...lands: readonly LandName[]): readonly LandName[] =>
  lands.flatMap((land) => Array.from({ length: tiles }, () => land));

/** All four lands in turn, from the sea to the snow. With more `times`, the next sea follows. */
export const roundTheWorld = (tiles: number, times = 1): readonly LandName[] =>
  Array.from({ length: times }, () => stretches(tiles, "sea", "farm", "canyon", "snow")).flat();

/** The same flight without the snow, whose textures alone take 12 MB. It stays over the canyon instead. */
const withoutSnow = (lands: readonly LandName[]): readonly LandName[] =>
  lands.map((land, tile) => (tile < lands.indexOf("canyon") ? land : "canyon"));

/** How much tougher the waves of an encore get each time. In the end, no gun is strong enough. */
const GROWTH = 0.3;

export interface Flight {
  readonly lands: readonly LandName[];
  readonly waves?: readonly Attack[];
  /**
   * Waves that come after the others, again and again, and get tougher each time. Without them, the flight is won when
   * the waves are over.
   */
  readonly encore?: readonly Attack[];
  /** Waves for a flight against the clock. They replace the others there. */
  readonly quick?: readonly Attack[];
  /** Gifts on the way, which a flight against the clock leaves out. */
  readonly gifts?: Attack;
  /** How far the toys of the first wave and those of the last one are wound up. The waves between rise evenly. */
  readonly turns?: readonly [first: number, last: number];
  /** How many toys may be left when the next wave comes. */
  readonly stragglers?: number;
  /** A factor for the experience that toys give. In a flight with fewer toys, each should be worth more. */
  readonly worth?: number;
  /** Things on the way, which come whatever the waves do. */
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
 * Makes two maps of a flight. Devices with little memory fly the one without the snow and with the changes in `small`.
 * So do browsers that don't say how much memory there is.
 */
export const inTwoSizes = (name: string, flight: Flight, small: Partial<Flight> = {}) =>
  [
    map(`maps/survival/${name}/${name}`, fly(flight)),
    map(`maps/survival/${name}_1GB/${name}`, fly({ ...flight, lands: withoutSnow(flight.lands), ...small })),
  ].flat();

export const medal = (x = MIDDLE): Thing => powerUp([x, 0, 12]);
/** A medal whose gun changes all the time. The player gets the one that it shows when he catches it. */
export const wheelOfGuns = (x = MIDDLE): Thing => powerUp([x, 0, 12], { isRandom: true });

/** Makes `count` things, one every few seconds, in changing places. */
export const every = (seconds: number, count: number, make: (x: number) => Things | Thing): Attack =>
  Array.from({ length: count }, (_, index) => [
    seconds,
    [make(PLACES[index % PLACES.length] ?? MIDDLE)].flat(),
  ]);
const PLACES = [420, 900, 300, MIDDLE, 980, 360, 860];
