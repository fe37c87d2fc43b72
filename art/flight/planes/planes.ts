import { airship } from "./fleet/airship.skeleton.ts";
import { chopper } from "./fleet/chopper.skeleton.ts";
import { dustHopper } from "./fleet/dustHopper.skeleton.ts";
import { flyingCastle } from "./fleet/flyingCastle.skeleton.ts";
import { gladiator } from "./fleet/gladiator.skeleton.ts";
import { lockHead } from "./fleet/lockHead.skeleton.ts";
import { phantom } from "./fleet/phantom.skeleton.ts";
import { punk } from "./fleet/punk.skeleton.ts";
import { ramzy } from "./fleet/ramzy.skeleton.ts";
import { scarZ } from "./fleet/scarZ.skeleton.ts";
import { starlight } from "./fleet/starlight.skeleton.ts";
import { starPredator } from "./fleet/starPredator.skeleton.ts";
import { sunRazer } from "./fleet/sunRazer.skeleton.ts";
import type { Plane } from "./Plane.ts";

/** All planes that the player can fly, starting with P1, for code that paints them in other places. */
export const planes: readonly Plane[] = [
  dustHopper,
  lockHead,
  flyingCastle,
  ramzy,
  starPredator,
  scarZ,
  airship,
  punk,
  sunRazer,
  starlight,
  gladiator,
  phantom,
  chopper,
];
