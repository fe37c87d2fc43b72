import { captainClaw as look } from "../../flight/boss/captainClaw.skeleton.ts";
import { bulletSpawner, figure, type Thing } from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import { type BossWays, boss } from "./boss.ts";

/** Seven shots, which leave the middle between both claws free. */
const claw = (name: string, bone: string, angles: string) =>
  bulletSpawner([0, 0], {
    name: `${name}.bulletSpawner`,
    parentBone: bone,
    dontRotateWithParentBone: true,
    simultaneousBullets: 7,
    maxNoOfBullets: 7,
    angleRange: angles,
    animation: "enemyBullet02",
    soundPath: shotSounds.zap,
    bulletSpeedRange: 5.5,
  });

const ways: BossWays = {
  guns: {
    clawL: claw("clawL", "clawL", "196,207,218,229,240,251,262"),
    clawR: claw("clawR", "clawR", "278,289,300,311,322,333,344"),
    mouth: bulletSpawner([0, 0], {
      name: "mouth.bulletSpawner",
      parentBone: "mouth",
      dontRotateWithParentBone: true,
      simultaneousBullets: 9,
      maxNoOfBullets: 9,
      angleRange: "206,222,238,254,270,286,302,318,334",
      animation: "cannonBall",
      soundPath: shotSounds.cannon,
      bulletSpeedRange: 4.5,
    }),
    /** It comes down where the player is by then. */
    mortar: bulletSpawner([0, 0], {
      name: "mortar.bulletSpawner",
      parentBone: "mortar",
      shot: "BugBossRoofBomb",
      soundPath: shotSounds.rocket,
      spawnInterval: 0.25,
      maxNoOfBullets: 3,
    }),
  },
  nextAnim: "default,snap*3|snap,mortars*1|mortars,default*1",
};

const own = figure("captainClaw", look);

export const captainClaw = (hp: number): Thing => boss(own, [640, -140], hp, ways, { bossIcon: own.name });
