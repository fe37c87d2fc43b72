import {
  type Attack,
  armed,
  type EnemySettings,
  enemy,
  musicNode,
  type Place,
  relay,
  type SpawnerSettings,
  type Thing,
  tell,
  toyGun,
  warn,
} from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import type { Figure } from "../words/assets.ts";

export interface BossWays {
  /** The guns by the words in the events of the boss's figure. Each word fires its gun. */
  readonly guns: Readonly<Record<string, Thing>>;
  /** Which move follows which one. */
  readonly nextAnim: string;
  /**
   * The boss's best move. He also uses it when he has lost the first layer of his bar, and as soon as he is no longer
   * dizzy.
   */
  readonly answer: string;
  /** How far the boss is wound up. With each further turn of his key, he fires more in each move. */
  readonly turns?: number;
}

/** A boss swings from side to side, so a player who stays in one place seldom hits him, and is hit more often. */
export const PACE = 5;
export const EASE = 0.015;

/** A gun that aims at the place where the player is now, so he can get away before the shots arrive. */
export const sharpGun = (
  parentBone: string,
  shots: number,
  spawnInterval: number,
  more: SpawnerSettings = {},
): Thing =>
  toyGun([0, 0], {
    parentBone,
    targetPlayer: true,
    // Otherwise the player could hide right below the boss, where his own shots would destroy these.
    isBulletDestroyable: false,
    maxNoOfBullets: shots,
    spawnInterval,
    animation: "enemyBullet02",
    soundPath: shotSounds.zap,
    bulletSpeedRange: 5,
    ...more,
  });

/** Seconds between the volleys of one move. */
const ECHO = 0.5;

/** Makes a gun fire more: a volley comes once for each turn of the key, and a burst gets faster and longer. */
function wind(gun: Thing, turns: number): Thing {
  const { simultaneousBullets = 1, maxNoOfBullets = 1, spawnInterval = 1 } = gun.settings;
  const isVolley = simultaneousBullets === maxNoOfBullets;
  const more = isVolley ? Math.round(turns) : (turns + 2) / 3;
  const settings = {
    ...gun.settings,
    maxNoOfBullets: Math.round(Number(maxNoOfBullets) * more),
    spawnInterval: isVolley ? ECHO : Number((Number(spawnInterval) / more).toFixed(3)),
  };
  return turns === 1 ? gun : { ...gun, settings };
}

/**
 * The bar shows a hundred hit points at a time and is full again after each hundred. With many hundreds, it would look
 * as if the boss recovered. So every boss has the same few hit points, and a hit takes fewer of them from a tougher
 * one.
 */
const HIT_POINTS = 400;

/** A boss that flies in and stays in the upper part of the screen until he is beaten. */
export const boss = (
  look: Figure,
  [x, y, depth = 8]: Place,
  toughness: number,
  { guns, nextAnim, answer, turns = 1 }: BossWays,
  settings: EnemySettings = {},
): Thing => {
  // Several bosses with the same figure can be on one map, so their guns need names of their own.
  const own = Object.entries(guns).map(([word, gun]) => ({
    word,
    gun: { ...wind(gun, turns), name: `${look.name}${toughness}x${turns}.${word}.bulletSpawner` },
  }));
  return armed(
    enemy(look, [x, y, depth], {
      HP: HIT_POINTS,
      damageMultiplier: Number((HIT_POINTS / toughness).toFixed(3)),
      isBoss: true,
      sparesEnemies: true,
      showHPBar: "big",
      hurtAnim: `300,${answer}*1|200,daze*1`,
      animToSet: "arrive",
      nextAnim: `${nextAnim}|daze,${answer}*1`,
      moveInScreen: true,
      velocityX: PACE,
      velocityY: 1,
      velocityLerp: EASE,
      // The left edge stays free, because the player's health is shown there.
      moveInScreenLeftLimit: 0.38,
      moveInScreenRightLimit: 0.27,
      moveInScreenTopLimit: 0.2,
      moveInScreenBottomLimit: 0.77,
      bulletSpawnerToActivate: own.map(({ word, gun }) => `${word}-${gun.name}`).join(),
      ...settings,
    }),
    ...own.map(({ gun }) => gun),
  );
};

/** Makes a boss from how tough he is, and how far he is wound up. */
export type BossMaker = (toughness: number, turns?: number, settings?: EnemySettings) => Thing;

const SECONDS_OF_WARNING = 2.6;

/**
 * Announces a boss: a band across the screen appears after `seconds`, then the boss music begins, and then he comes.
 */
export function announced(who: Thing, seconds = 1): Attack {
  const tune = musicNode([0, 0], [0, 0, 0, 0], ["audio/music/bossMusic1"], { playSuddenly: true });
  const entrance = relay([0, 0], [tell(tune, "playMusic", 1)]);
  const alarm = relay([0, 0], [warn(entrance)]);
  return [
    [seconds, { ...alarm, companions: [tune, entrance] }],
    [SECONDS_OF_WARNING, who],
  ];
}
