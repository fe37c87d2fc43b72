import { figure as alarmFigure } from "../../flight/toys/alarm.skeleton.ts";
import { figure as beaconFigure } from "../../flight/toys/beacon.skeleton.ts";
import { figure as beetleFigure } from "../../flight/toys/beetle.skeleton.ts";
import { figure as crabFigure } from "../../flight/toys/crab.skeleton.ts";
import { figure as cuckooFigure } from "../../flight/toys/cuckoo.skeleton.ts";
import { figure as drumFigure } from "../../flight/toys/drum.skeleton.ts";
import { figure as jackFigure } from "../../flight/toys/jack.skeleton.ts";
import { figure as kettleFigure } from "../../flight/toys/kettle.skeleton.ts";
import { figure as kiteFigure } from "../../flight/toys/kite.skeleton.ts";
import { figure as mouseFigure } from "../../flight/toys/mouse.skeleton.ts";
import { figure as piggyFigure } from "../../flight/toys/piggy.skeleton.ts";
import { figure as topFigure } from "../../flight/toys/top.skeleton.ts";
import { figure as urchinFigure } from "../../flight/toys/urchin.skeleton.ts";
import { figure as wormFigure } from "../../flight/toys/worm.skeleton.ts";
import type { SkeletonThing } from "../../workshop.ts";
import {
  armed,
  type EnemySettings,
  enemy,
  figure,
  healthBar,
  type Place,
  type Thing,
  toyGun,
} from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";

// The toys of the wind-up army. Each is a nuisance in its own way. For comparison: the peas of the first plane take 10
// hit points each, about eight times a second.

export type Toy = (place: Place, settings?: EnemySettings) => Thing;

const [IN_THE_AIR, ON_THE_LAND] = [8, 5];
/**
 * How much time a beaten toy gives back in a flight against the clock. It is rounded to half seconds, so that players
 * can count along.
 */
const SECONDS_PER_HP = 0.009;
/** An alarm clock gives back more time than any other toy. */
const SECONDS_OF_CLOCK = 5;
/** A toy with more hit points than this shows how many are left, for a moment after each hit. */
const TOUGH = 140;

function make(look: SkeletonThing, height: number, ways: EnemySettings, guns: readonly Thing[]): Toy {
  const own = figure(look.path.slice(look.path.lastIndexOf("/") + 1), look);
  const bar = Number(ways.HP) > TOUGH ? [healthBar([0, 0], { parentBone: "hpBarBone" })] : [];
  return ([x, y, depth = height], settings) => {
    const all = { ...ways, ...settings };
    const timeConversionMultiplier = getSeconds(look, Number(all.HP)) / Number(all.HP);
    return armed(enemy(own, [x, y, depth], { timeConversionMultiplier, ...all }), ...guns, ...bar);
  };
}

const getSeconds = (look: SkeletonThing, hp: number) =>
  look === alarmFigure ? SECONDS_OF_CLOCK : Math.max(1, Math.round(2 * hp * SECONDS_PER_HP)) / 2;

/**
 * A toy that flies. It hurts the player who touches it, but not other toys, because they cross its way. For the first
 * half second it is harmless.
 */
export const flyer = (look: SkeletonThing, ways: EnemySettings, ...guns: readonly Thing[]): Toy =>
  make(look, IN_THE_AIR, { acidicBodyDamage: 1, sparesEnemies: true, harmlessFor: 0.5, ...ways }, guns);
const machine = (look: SkeletonThing, ways: EnemySettings, ...guns: readonly Thing[]): Toy =>
  make(look, ON_THE_LAND, ways, guns);

/** Stays in the upper part of the screen until it is beaten. */
export const hovering = (speed: number): EnemySettings => ({
  moveInScreen: true,
  velocityX: speed,
  velocityY: 1,
  velocityLerp: 0.04,
  moveInScreenLeftLimit: 0.12,
  moveInScreenRightLimit: 0.12,
  moveInScreenTopLimit: 0.14,
  moveInScreenBottomLimit: 0.68,
});

/** A weak toy that comes in swarms. */
export const beetle = flyer(beetleFigure, { HP: 20, velocityY: 1.5 });

/** This toy spins, and so do its shots. */
export const top = flyer(
  topFigure,
  { HP: 120, velocityY: 0.6 },
  toyGun([0, 0], {
    activate: true,
    spawnInterval: 0.16,
    angularVelocity: 3.4,
    animation: "enemyBullet11",
    soundPath: shotSounds.highPlop,
    bulletSpeedRange: 3.6,
  }),
);

const lamp = (turn: number) =>
  toyGun([0, -29], { turn, spawnLaser: true, laserLenght: 240, angularVelocity: 0.7 });

/** Swings two beams of light round itself. The player has to fly round with them, or stay away. */
export const whirl = flyer(beaconFigure, { HP: 160, ...hovering(0.7) }, lamp(0), lamp(180));

/** Fires bombs of steam at the player. */
export const kettle = flyer(
  kettleFigure,
  { HP: 150, ...hovering(1.6) },
  toyGun([0, 44], {
    activate: true,
    spawnInterval: 1.7,
    targetPlayer: true,
    animation: "rocket12",
    soundPath: shotSounds.rocket,
    bulletSpeedRange: 4.5,
  }),
);

/** Shows where it will come from, and then rushes at the player. */
export const mouse = flyer(mouseFigure, {
  HP: 40,
  harmlessFor: 0,
  dashPlayer: true,
  showWarningIndicator: true,
  speed: 9,
  trailEffect: "flame,trail5,9,8",
});

/** Flies in formation. Give it a list of velocities, or a path. */
export const kite = flyer(kiteFigure, { HP: 30, velocityY: 3, velocityLerp: 0.03 });

/** An alarm clock that rings, and fires a ring of shots. */
export const alarm = flyer(
  alarmFigure,
  { HP: 70, velocityY: 1.2 },
  toyGun([0, 0], {
    activate: true,
    spawnInterval: 2.2,
    omnidirectionalShoot: true,
    simultaneousBullets: 10,
    animation: "energyBall3",
    soundPath: shotSounds.plop,
    bulletSpeedRange: 3.2,
  }),
);

/** Takes aim at the player. A line shows where, so that he has time to leave. */
export const cuckoo = flyer(
  cuckooFigure,
  { HP: 110, isSniper: true, ...hovering(0.8) },
  toyGun([0, 12], {
    activate: true,
    spawnInterval: 2.4,
    targetPlayer: true,
    animation: "enemyBullet02",
    soundPath: shotSounds.zap,
    bulletSpeedRange: 8,
  }),
);

/** A balloon with spikes. It also hurts other toys that touch it. */
export const urchin = flyer(urchinFigure, {
  HP: 60,
  acidicBodyDamage: 2,
  sparesEnemies: false,
  velocityY: 0.4,
});

/** A train that winds its way down the screen. */
export const worm = flyer(wormFigure, {
  HP: 90,
  velocityX: [3, -3, 3, -3, 3],
  velocityY: [1.5, 1.5, 1.5, 1.5, 1.5],
  velocityTimer: [0.8, 1.6, 1.6, 1.6, 1.6],
  velocityLerp: [0.05, 0.05, 0.05, 0.05, 0.05],
});

/** Stays on the land and shoots at the player. */
export const jack = machine(
  jackFigure,
  { HP: 120 },
  toyGun([0, -26], {
    activate: true,
    spawnInterval: 1.5,
    targetPlayer: true,
    animation: "smallGuy_enemyBullet5",
    soundPath: shotSounds.plop,
    bulletSpeedRange: 5,
  }),
);

/** A drum on the land that fires rings of shots. Each ring has a gap, in a new place each time. */
export const drum = machine(
  drumFigure,
  { HP: 200 },
  toyGun([0, 0], {
    activate: true,
    spawnInterval: 1.8,
    simultaneousBullets: 9,
    angleRange: "0,36,72,108,144,180,216,252,288",
    addSelfRotationToAngleRange: true,
    angularVelocity: 1.1,
    animation: "enemyBullet69",
    soundPath: shotSounds.plop,
    bulletSpeedRange: 3,
  }),
);

/** A tank on six legs that fires three barrels at once. */
export const crab = machine(
  crabFigure,
  { HP: 320 },
  toyGun([0, 50], {
    activate: true,
    spawnInterval: 1.6,
    simultaneousBullets: 3,
    angleRange: "252,270,288",
    animation: "cannonBall",
    soundPath: shotSounds.cannon,
    bulletSpeedRange: 4.4,
  }),
);

/** Harmless, and full of coins. */
export const piggy = flyer(piggyFigure, { HP: 60, acidicBodyDamage: 0, velocityY: 0.3 });
