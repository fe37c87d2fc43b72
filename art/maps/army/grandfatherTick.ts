import { grandfatherTick as look } from "../../flight/boss/grandfatherTick.skeleton.ts";
import { bulletSpawner, figure, type Thing } from "../mapWorkshop.ts";
import { type BossWays, boss } from "./boss.ts";

const TWELVE = Array.from({ length: 12 }, (_, hour) => hour * 30).join();

const ways: BossWays = {
  guns: {
    /** Two arms that turn like his hands: fly round with them. */
    sweep: bulletSpawner([0, 0], {
      name: "sweep.bulletSpawner",
      parentBone: "axis",
      dontRotateWithParentBone: true,
      spawnInterval: 0.1,
      simultaneousBullets: 2,
      maxNoOfBullets: 60,
      angleRange: "0,180",
      addSelfRotationToAngleRange: true,
      angularVelocity: 1.6,
      animation: "energyBall3",
      bulletSpeedRange: 4,
    }),
    /** One for each hour, and twelve doors between them. */
    bells: bulletSpawner([0, 0], {
      name: "bells.bulletSpawner",
      parentBone: "axis",
      dontRotateWithParentBone: true,
      simultaneousBullets: 12,
      maxNoOfBullets: 12,
      angleRange: TWELVE,
      addSelfRotationToAngleRange: true,
      angularVelocity: 0.4,
      animation: "enemyBullet11",
      bulletSpeedRange: 4.4,
    }),
    weight: bulletSpawner([0, 0], {
      name: "weight.bulletSpawner",
      parentBone: "weight",
      dontRotateWithParentBone: true,
      spawnInterval: 0.16,
      maxNoOfBullets: 8,
      targetPlayer: true,
      animation: "enemyBullet02",
      bulletSpeedRange: 6,
    }),
  },
  nextAnim: "default,strike*4|strike,swing*1|swing,default*1",
};

const own = figure("grandfatherTick", look);

export const grandfatherTick = (hp: number): Thing => boss(own, [640, -160], hp, ways);
