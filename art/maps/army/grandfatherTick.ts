import { grandfatherTick as look } from "../../flight/boss/grandfatherTick.skeleton.ts";
import { figure, toyGun } from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import { type BossMaker, type BossWays, boss } from "./boss.ts";

const HOURS = Array.from({ length: 12 }, (_, hour) => [hour * 30, hour * 30 + 11])
  .flat()
  .join();

const ways: BossWays = {
  guns: {
    /** Four arms of shots that turn like his hands. The player has to fly round with them. */
    sweep: toyGun([0, 0], {
      parentBone: "axis",
      dontRotateWithParentBone: true,
      spawnInterval: 0.14,
      simultaneousBullets: 4,
      maxNoOfBullets: 160,
      angleRange: "0,90,180,270",
      addSelfRotationToAngleRange: true,
      angularVelocity: 1.1,
      animation: "energyBall3",
      soundPath: shotSounds.highPlop,
      bulletSpeedRange: 4,
    }),
    /** Two shots for each hour. The player can get through between two hours. */
    bells: toyGun([0, 0], {
      parentBone: "axis",
      dontRotateWithParentBone: true,
      simultaneousBullets: 24,
      maxNoOfBullets: 24,
      angleRange: HOURS,
      addSelfRotationToAngleRange: true,
      angularVelocity: 0.4,
      animation: "enemyBullet11",
      soundPath: shotSounds.bigZap,
      bulletSpeedRange: 4.4,
    }),
    weight: toyGun([0, 0], {
      parentBone: "weight",
      dontRotateWithParentBone: true,
      spawnInterval: 0.16,
      maxNoOfBullets: 8,
      targetPlayer: true,
      isBulletDestroyable: false,
      animation: "enemyBullet02",
      soundPath: shotSounds.zap,
      // The gun is low on the screen, so its shots are slow enough for the player to react.
      bulletSpeedRange: 4,
    }),
  },
  answer: "swing",
  nextAnim: "default,strike*4|strike,swing*1|swing,default*1",
};

const own = figure("grandfatherTick", look);

export const grandfatherTick: BossMaker = (toughness, turns = 1, settings = {}) =>
  boss(own, [640, -160], toughness, { ...ways, turns }, { bossIcon: own.name, ...settings });
