/*
 * Brings together what is needed to show each racer from the front: a kart, its colours and sign,
 * a face, and the colours of fur and clothes. `Ride` holds the part that belongs to the kart, and
 * `Driver` adds the part that belongs to the animal. The kart colours are read from the racer
 * modules, so a change there shows up here as well. The faces and signs are stored as functions,
 * and nothing is painted until someone calls them with a brush.
 */
import type { Brush } from "../paint/Brush.ts";
import { bone, carrot, heart, leaf, paw, raceNumber, starSign } from "./emblems.ts";
import { bunnyFace } from "./faces/bunny.ts";
import { corgiFace } from "./faces/corgi.ts";
import { frogFace } from "./faces/frog.ts";
import type { Mood } from "./faces/Mood.ts";
import { pandaFace } from "./faces/panda.ts";
import { penguinFace } from "./faces/penguin.ts";
import { pigFace } from "./faces/pig.ts";
import { raccoonFace } from "./faces/raccoon.ts";
import { tigerFace } from "./faces/tiger.ts";
import { wimbrelFace } from "./faces/wimbrel.ts";
import {
  bubble,
  cruiser,
  type FrontBody,
  formula,
  type Livery,
  offRoader,
  roadster,
  tractor,
} from "./frontBodies.ts";
import { bunny } from "./racers/bunny.ts";
import { corgi } from "./racers/corgi.ts";
import { frog } from "./racers/frog.ts";
import { panda } from "./racers/panda.ts";
import { penguin } from "./racers/penguin.ts";
import { pig } from "./racers/pig.ts";
import { raccoon } from "./racers/raccoon.ts";
import { tiger } from "./racers/tiger.ts";
import { wimbrel } from "./racers/wimbrel.ts";

/** A kart and its colours. Another driver can borrow it. */
export interface Ride extends Livery {
  readonly kart: FrontBody;
}

/** How a driver looks from the front. */
export interface Driver extends Ride {
  /**
   * Without a mood, the face falls back on the racer's usual expression, such as the bunny's wink.
   */
  readonly face: (brush: Brush, mood?: Mood) => void;
  readonly coat: string;
  readonly belly: string;
  /**
   * Set only where the paws differ from the rest of the animal, as with the corgi's white ones and
   * the raccoon's dark ones.
   */
  readonly paws?: string;
  readonly cloth: string;
}

/**
 * `satisfies` checks every entry against `Driver` but keeps the exact keys. A plain
 * `Record<string, Driver>` annotation would widen `DriverName` to `string`, and misspelt names
 * would compile.
 */
export const DRIVERS = {
  wimbrel: {
    kart: roadster,
    colours: wimbrel.colours,
    sign: starSign,
    face: wimbrelFace,
    coat: "#c27a3e",
    belly: "#fff0cc",
    cloth: "#12bdb4",
  },
  bunny: {
    kart: cruiser,
    colours: bunny.colours,
    sign: carrot,
    face: bunnyFace,
    coat: "#fff0ea",
    belly: "#ffffff",
    cloth: "#ff5f9e",
  },
  corgi: {
    kart: offRoader,
    colours: corgi.colours,
    sign: bone,
    face: corgiFace,
    coat: "#f79a35",
    belly: "#fff6e6",
    paws: "#fff6e6",
    cloth: "#f2402f",
  },
  panda: {
    kart: tractor,
    colours: panda.colours,
    sign: leaf,
    face: pandaFace,
    coat: "#41365e",
    belly: "#f8f4ff",
    cloth: "#ff8a1f",
  },
  pig: {
    kart: bubble,
    colours: pig.colours,
    sign: heart,
    face: pigFace,
    coat: "#ffa3b1",
    belly: "#ffc3c9",
    cloth: "#2b9df0",
  },
  tiger: {
    kart: formula,
    colours: tiger.colours,
    sign: paw,
    face: tigerFace,
    coat: "#ff9128",
    belly: "#fff4e0",
    cloth: "#7a4be0",
  },
  raccoon: {
    kart: offRoader,
    colours: raccoon.colours,
    sign: raceNumber("13"),
    face: raccoonFace,
    coat: "#a39cba",
    belly: "#efe9fa",
    paws: "#453a5c",
    cloth: "#5a3bc4",
  },
  frog: {
    kart: bubble,
    colours: frog.colours,
    sign: raceNumber("5"),
    face: frogFace,
    coat: "#8fd43a",
    belly: "#f2f9b8",
    cloth: "#ffffff",
  },
  penguin: {
    kart: formula,
    colours: penguin.colours,
    sign: raceNumber("8"),
    face: penguinFace,
    coat: "#2f3b78",
    belly: "#ffffff",
    cloth: "#f5402f",
  },
} satisfies Record<string, Driver>;

/**
 * Follows the keys of `DRIVERS`, so a new entry extends it without a change here.
 */
export type DriverName = keyof typeof DRIVERS;
