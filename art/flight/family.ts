// All planes, toys and rides, for whoever shows them side by side.

import { skins as airship } from "./planes/fleet/airship.skeleton.ts";
import { skins as chopper } from "./planes/fleet/chopper.skeleton.ts";
import { skins as dustHopper } from "./planes/fleet/dustHopper.skeleton.ts";
import { skins as flyingCastle } from "./planes/fleet/flyingCastle.skeleton.ts";
import { skins as gladiator } from "./planes/fleet/gladiator.skeleton.ts";
import { skins as lockHead } from "./planes/fleet/lockHead.skeleton.ts";
import { skins as phantom } from "./planes/fleet/phantom.skeleton.ts";
import { skins as punk } from "./planes/fleet/punk.skeleton.ts";
import { skins as ramzy } from "./planes/fleet/ramzy.skeleton.ts";
import { skins as scarZ } from "./planes/fleet/scarZ.skeleton.ts";
import { skins as starlight } from "./planes/fleet/starlight.skeleton.ts";
import { skins as starPredator } from "./planes/fleet/starPredator.skeleton.ts";
import { skins as sunRazer } from "./planes/fleet/sunRazer.skeleton.ts";
import { ride as corkTank } from "./rides/corkTank.skeleton.ts";
import { ride as dragonfly } from "./rides/dragonfly.skeleton.ts";
import { ride as eggWalker } from "./rides/eggWalker.skeleton.ts";
import { ride as lanternFish } from "./rides/lanternFish.skeleton.ts";
import { ride as snailTank } from "./rides/snailTank.skeleton.ts";
import { ride as turtleTank } from "./rides/turtleTank.skeleton.ts";
import { ride as whale } from "./rides/whale.skeleton.ts";
import { figure as alarm } from "./toys/alarm.skeleton.ts";
import { figure as beetle } from "./toys/beetle.skeleton.ts";
import { figure as crab } from "./toys/crab.skeleton.ts";
import { figure as cuckoo } from "./toys/cuckoo.skeleton.ts";
import { figure as drum } from "./toys/drum.skeleton.ts";
import { figure as egg } from "./toys/egg.skeleton.ts";
import { figure as jack } from "./toys/jack.skeleton.ts";
import { figure as kettle } from "./toys/kettle.skeleton.ts";
import { figure as kite } from "./toys/kite.skeleton.ts";
import { figure as mouse } from "./toys/mouse.skeleton.ts";
import { figure as top } from "./toys/top.skeleton.ts";
import { figure as urchin } from "./toys/urchin.skeleton.ts";
import { figure as worm } from "./toys/worm.skeleton.ts";

/** Each as it flies over land, P1 first. */
export const fleet = [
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
].flatMap(([overLand]) => overLand ?? []);
export const toys = [beetle, top, kettle, mouse, kite, alarm, cuckoo, urchin, worm, egg, jack, drum, crab];
export const rides = [corkTank, snailTank, turtleTank, eggWalker, dragonfly, whale, lanternFish];
