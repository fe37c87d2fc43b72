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
  /** What each word of its figure fires. */
  readonly guns: Readonly<Record<string, Thing>>;
  /** Which move follows which. */
  readonly nextAnim: string;
  /** His best move: with it he also answers when the first layer of his bar is gone, and as soon as he sees no more stars. */
  readonly answer: string;
  /** How well he is wound up: with each further turn, he fires more in each move. */
  readonly turns?: number;
}

/** A boss swings from side to side. Whoever stays where he is seldom hits it, and is hit all the more. */
export const PACE = 5;
export const EASE = 0.015;

/** Fires at where the player is: by then he can be somewhere else. */
export const sharpGun = (
  parentBone: string,
  shots: number,
  spawnInterval: number,
  more: SpawnerSettings = {},
): Thing =>
  toyGun([0, 0], {
    parentBone,
    targetPlayer: true,
    // Nobody can sit it out behind his own shots, right below.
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

/** A volley comes as often as his key was turned, and a burst is so much faster and longer. */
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
 * His bar is full again after each hundred: were they many, one would think that he recovers. How tough he is decides how
 * much a hit takes off them.
 */
const HIT_POINTS = 400;

/** It flies in, and stays in the upper part of the picture until it is beaten. */
export const boss = (
  look: Figure,
  [x, y, depth = 8]: Place,
  toughness: number,
  { guns, nextAnim, answer, turns = 1 }: BossWays,
  settings: EnemySettings = {},
): Thing => {
  // Several of a kind may lie on one map.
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
      // On the left, the player reads how he is.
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

/** How tough he is, and how well he is wound up. */
export type BossMaker = (toughness: number, turns?: number, settings?: EnemySettings) => Thing;

const SECONDS_OF_WARNING = 2.6;

/** After so many seconds a band across the screen, then the tune of bosses, and then he comes. */
export function announced(who: Thing, seconds = 1): Attack {
  const tune = musicNode([0, 0], [0, 0, 0, 0], ["audio/music/bossMusic1"], { playSuddenly: true });
  const entrance = relay([0, 0], [tell(tune, "playMusic", 1)]);
  const alarm = relay([0, 0], [warn(entrance)]);
  return [
    [seconds, { ...alarm, companions: [tune, entrance] }],
    [SECONDS_OF_WARNING, who],
  ];
}
