/*
 * Turns a ride's name into an armed enemy that carries the same name, so that beating it can hand
 * over that ride. The name picks a skeleton and an animation from one table, and both go into the
 * enemy, which is then joined with a gun aimed at the player. The table must cover every
 * `RideName`, or the type check fails.
 */
import type { RideName } from "../../../src/newgameproject/player/rides/rideNames.ts";
import { ride as corkTank } from "../../flight/rides/corkTank.skeleton.ts";
import { ride as dragonfly } from "../../flight/rides/dragonfly.skeleton.ts";
import { ride as eggWalker } from "../../flight/rides/eggWalker.skeleton.ts";
import { ride as lanternFish } from "../../flight/rides/lanternFish.skeleton.ts";
import { ride as snailTank } from "../../flight/rides/snailTank.skeleton.ts";
import { ride as turtleTank } from "../../flight/rides/turtleTank.skeleton.ts";
import { ride as whale } from "../../flight/rides/whale.skeleton.ts";
import type { SkeletonThing } from "../../workshop.ts";
import { armed, type EnemySettings, enemy, figure, type Place, toyGun } from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";

/** Each ride, with the animation in which it has no driver. */
const looks = {
  corkTank: [corkTank, "T1_playerRide"],
  snailTank: [snailTank, "T3_playerRide"],
  turtleTank: [turtleTank, "T4_playerRide"],
  eggWalker: [eggWalker, "_playerRide"],
  helicopter: [dragonfly, "_hawkPlayerRide"],
  whale: [whale, "_playerRide"],
  lanternFish: [lanternFish, "_playerRide"],
} as const satisfies Record<RideName, readonly [SkeletonThing, string]>;

/** A ride that the army has taken and shoots with. A player who beats it can fly on in it. */
export const stolenRide = (ride: RideName, place: Place, settings: EnemySettings = {}) => {
  // The key and the skeleton can differ: "helicopter" gives the dragonfly skeleton with
  // "_hawkPlayerRide".
  const [look, animToSet] = looks[ride];
  // `settings` comes last, so `{ HP: 300 }` replaces 150 and leaves the other values. It doesn't
  // reach the gun, which keeps its interval of 1.8.
  return armed(
    enemy(figure(ride, look), place, {
      HP: 150,
      acidicBodyDamage: 1,
      sparesEnemies: true,
      velocityY: 0.5,
      ride,
      playerRide: -1,
      animToSet,
      dieAnimation: "-1",
      ...settings,
    }),
    toyGun([-40, 0], {
      activate: true,
      spawnInterval: 1.8,
      targetPlayer: true,
      animation: "cannonBall",
      soundPath: shotSounds.cannon,
      bulletSpeedRange: 4,
    }),
  );
};
