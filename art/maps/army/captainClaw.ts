import { captainClaw as look } from "../../flight/boss/captainClaw.skeleton.ts";
import { bulletSpawner, figure, type Thing } from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import { type BossWays, boss, sharpGun } from "./boss.ts";

const ways: BossWays = {
  guns: {
    /** It strikes out to its side, and the other one takes aim. */
    clawL: bulletSpawner([0, 0], {
      name: "clawL.bulletSpawner",
      parentBone: "clawL",
      dontRotateWithParentBone: true,
      simultaneousBullets: 7,
      maxNoOfBullets: 7,
      angleRange: "196,207,218,229,240,251,262",
      animation: "enemyBullet02",
      soundPath: shotSounds.zap,
      bulletSpeedRange: 5.5,
    }),
    clawR: sharpGun("clawR", 8, 0.7),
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
    /** They come down where the player is by then, one after the other: who moves on has them behind him. */
    mortar: bulletSpawner([0, 0], {
      name: "mortar.bulletSpawner",
      parentBone: "mortar",
      shot: "BugBossRoofBomb",
      soundPath: shotSounds.rocket,
      spawnInterval: 1,
      maxNoOfBullets: 8,
    }),
  },
  nextAnim: "default,snap*3|snap,mortars*1|mortars,default*1",
};

const own = figure("captainClaw", look);

export const captainClaw = (toughness: number): Thing =>
  boss(own, [640, -140], toughness, ways, { bossIcon: own.name });
