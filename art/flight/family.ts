// Lists of all planes, toys, bosses and rides, for pages that show them side by side.

import { captainClaw } from "./boss/captainClaw.skeleton.ts";
import { grandfatherTick } from "./boss/grandfatherTick.skeleton.ts";
import { motherHen } from "./boss/motherHen.skeleton.ts";
import { planes } from "./planes/planes.ts";
import { planeSkeletons } from "./planes/skeleton.ts";
import { ride as corkTank } from "./rides/corkTank.skeleton.ts";
import { ride as dragonfly } from "./rides/dragonfly.skeleton.ts";
import { ride as eggWalker } from "./rides/eggWalker.skeleton.ts";
import { ride as lanternFish } from "./rides/lanternFish.skeleton.ts";
import { ride as snailTank } from "./rides/snailTank.skeleton.ts";
import { ride as turtleTank } from "./rides/turtleTank.skeleton.ts";
import { ride as whale } from "./rides/whale.skeleton.ts";
import { figure as alarm } from "./toys/alarm.skeleton.ts";
import { figure as beacon } from "./toys/beacon.skeleton.ts";
import { figure as beetle } from "./toys/beetle.skeleton.ts";
import { figure as crab } from "./toys/crab.skeleton.ts";
import { figure as cuckoo } from "./toys/cuckoo.skeleton.ts";
import { figure as drum } from "./toys/drum.skeleton.ts";
import { figure as egg } from "./toys/egg.skeleton.ts";
import { figure as jack } from "./toys/jack.skeleton.ts";
import { figure as kettle } from "./toys/kettle.skeleton.ts";
import { figure as kite } from "./toys/kite.skeleton.ts";
import { figure as mouse } from "./toys/mouse.skeleton.ts";
import { figure as piggy } from "./toys/piggy.skeleton.ts";
import { figure as top } from "./toys/top.skeleton.ts";
import { figure as urchin } from "./toys/urchin.skeleton.ts";
import { figure as worm } from "./toys/worm.skeleton.ts";

/** All planes as they look over land, starting with P1. */
export const fleet = planes.flatMap((plane) => planeSkeletons(plane)[0] ?? []);
/**
 * A toy appears on the pages only if it is named here as well as imported, since nothing gathers
 * the figures automatically. The order of this list is the one its users get, while the order of
 * the imports has no effect on it. Each toy module exports its skeleton as `figure`, so the import
 * has to rename it, or the names would clash.
 */
export const toys = [
  beetle,
  top,
  beacon,
  kettle,
  mouse,
  kite,
  alarm,
  cuckoo,
  urchin,
  worm,
  piggy,
  egg,
  jack,
  drum,
  crab,
];
/**
 * Bosses are exported under their own names and need no renaming.
 */
export const bosses = [captainClaw, grandfatherTick, motherHen];
/**
 * Like toys, these modules share one export name, here `ride`. Every importer gets the same array,
 * so a page that wants another order should sort a copy.
 */
export const rides = [corkTank, snailTank, turtleTank, eggWalker, dragonfly, whale, lanternFish];
