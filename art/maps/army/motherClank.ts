import { motherHen } from "../../flight/boss/motherHen.skeleton.ts";
import { figure as eggFigure } from "../../flight/toys/egg.skeleton.ts";
import {
  bulletSpawner,
  figure,
  musicNode,
  type Place,
  relay,
  type Thing,
  type Things,
  tell,
  trigger,
  warn,
} from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import { flyer } from "./army.ts";
import { type BossWays, boss, EASE, PACE, sharpGun } from "./boss.ts";

const ring = (count: number, step: number) => Array.from({ length: count }, (_, i) => i * step).join();

/** A ring with one door, which is somewhere else each time. The fewer shots, the wider it is. */
const beak = (shots: number) =>
  bulletSpawner([0, 0], {
    name: "beak.bulletSpawner",
    parentBone: "beak",
    dontRotateWithParentBone: true,
    simultaneousBullets: shots,
    maxNoOfBullets: shots,
    angleRange: ring(shots, 13),
    addSelfRotationToAngleRange: true,
    angularVelocity: 1.3,
    animation: "energyBall3",
    soundPath: shotSounds.bigZap,
    bulletSpeedRange: 3,
  });

/** One volley each time that she moves so. */
const guns = {
  beak: beak(16),
  left: bulletSpawner([0, 0], {
    name: "left.bulletSpawner",
    parentBone: "gun2",
    simultaneousBullets: 5,
    maxNoOfBullets: 5,
    angleRange: "244,257,270,283,296",
    animation: "enemyBullet02",
    soundPath: shotSounds.zap,
    bulletSpeedRange: 5,
  }),
  right: sharpGun("gun3", 9, 0.7),
  /** They fall, and burst on their way. */
  eggs: bulletSpawner([0, 0], {
    name: "eggs.bulletSpawner",
    parentBone: "formation",
    simultaneousBullets: 3,
    maxNoOfBullets: 3,
    angleRange: "232,270,308",
    animation: "cannonBall",
    soundPath: shotSounds.cannon,
    bulletSpeedRange: 3.4,
    lifeTime: 1.25,
    bulletSpawnerToActivate: "1.2-hatched.bulletSpawner",
  }),
};

/** What becomes of her eggs. */
export const hatched = bulletSpawner([0, 0], {
  name: "hatched.bulletSpawner",
  omnidirectionalShoot: true,
  simultaneousBullets: 8,
  animation: "enemyBullet11",
  soundPath: shotSounds.plop,
  bulletSpeedRange: 3,
});

/** Falls out of her nest before she comes. Whoever shoots it down sets free what is in it. */
export const egg = flyer(eggFigure, { HP: 20, velocityY: 1.4, dieBulletSpawnerToActivate: hatched });

const look = figure("motherHen", motherHen);
const ways: BossWays = {
  guns,
  nextAnim: "entry,attack*3|default,attack*3|attack,lay*1|lay,default*2",
};

/** She flies in as a member of a wave, better armed than at first. Put `hatched` on the map as well. */
export const flyingClank = (toughness: number): Thing =>
  boss(look, [640, -160], toughness, {
    ...ways,
    guns: { ...guns, beak: beak(18), right: sharpGun("gun3", 4, 0.7) },
  });

/** Mother Clank is announced when the plane has come here, and drops out of the sky. Who beats her has won the flight. */
export function motherClank([x, y]: Place, toughness: number): Things {
  const hen = boss(look, [x, y - 195], toughness, ways, {
    name: "motherClank.enemyCustomAnim",
    visible: false,
    isImmune: true,
    playerDanceOnDie: true,
    animToSet: "brood",
    // She comes down in the middle, where everybody expects her, and only then sets off.
    velocityX: [0, PACE],
    velocityY: [1, 1],
    velocityTimer: [7, 0],
    velocityLerp: [EASE, EASE],
  });
  const onStage = [tell(hen, "visible", 1), tell(hen, "isImmune", 0), tell(hen, "animToSet", "entry*1")];
  const entrance = relay([x, y], onStage);
  return [
    musicNode([x, y], [-640, -360, 640, 460], ["audio/music/bossMusic1"], { playSuddenly: true }),
    entrance,
    trigger([x, y], [-640, -360, 640, 380], [warn(entrance)], { deactivationType: "never" }),
    hatched,
    hen,
  ];
}
