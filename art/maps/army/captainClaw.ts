import { captainClaw as look } from "../../flight/boss/captainClaw.skeleton.ts";
import {
  figure,
  musicNode,
  type Place,
  relay,
  type Things,
  tell,
  toyGun,
  trigger,
  warn,
} from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import { type BossMaker, type BossWays, boss, EASE, PACE, sharpGun } from "./boss.ts";

/** A claw that fires to its own side. */
const claw = (bone: string, angleRange: string) => {
  const shots = angleRange.split(",").length;
  return toyGun([0, 0], {
    parentBone: bone,
    dontRotateWithParentBone: true,
    simultaneousBullets: shots,
    maxNoOfBullets: shots,
    angleRange,
    animation: "enemyBullet02",
    soundPath: shotSounds.zap,
    bulletSpeedRange: 5.5,
  });
};

/**
 * Bombs that come down one after the other, each on the place where the player is at that moment. A player who moves on
 * is safe.
 */
const mortar = (bombs: number) =>
  toyGun([0, 0], {
    parentBone: "mortar",
    shot: "BugBossRoofBomb",
    soundPath: shotSounds.rocket,
    spawnInterval: 1,
    maxNoOfBullets: bombs,
  });

const ways: BossWays = {
  guns: {
    clawL: claw("clawL", "196,207,218,229,240,251,262"),
    clawR: sharpGun("clawR", 8, 0.7),
    mouth: toyGun([0, 0], {
      parentBone: "mouth",
      dontRotateWithParentBone: true,
      simultaneousBullets: 9,
      maxNoOfBullets: 9,
      angleRange: "206,222,238,254,270,286,302,318,334",
      animation: "cannonBall",
      soundPath: shotSounds.cannon,
      bulletSpeedRange: 4.5,
    }),
    mortar: mortar(8),
  },
  answer: "mortars",
  nextAnim: "default,snap*3|snap,mortars*1|mortars,default*1",
};

const own = figure("captainClaw", look);

export const captainClaw: BossMaker = (toughness, turns = 1, settings = {}) =>
  boss(own, [640, -140], toughness, { ...ways, turns }, { bossIcon: own.name, ...settings });

/**
 * For beginners. One ball flies at the player and one to each side, or a single bomb comes down. A plane that moves is
 * seldom hit.
 */
const firstWays: BossWays = {
  guns: {
    clawL: claw("clawL", "225"),
    clawR: claw("clawR", "315"),
    mouth: sharpGun("mouth", 1, 1, { bulletSpeedRange: 4 }),
    mortar: mortar(1),
  },
  answer: "mortars",
  nextAnim: "entry,default*1|default,snap*2|snap,mortars*1|mortars,default*1",
};

/**
 * The captain is announced when the plane reaches this place, and scuttles in. The player wins the flight by beating
 * him.
 */
export function captainAtTheGate([x, y]: Place, toughness: number): Things {
  const captain = boss(own, [x + 280, y - 195], toughness, firstWays, {
    bossIcon: own.name,
    visible: false,
    isImmune: true,
    playerDanceOnDie: true,
    animToSet: "lurk",
    // The captain stops beside the middle, so that the player has to fly to him. Only then does he begin to move about.
    velocityX: [0, -PACE],
    velocityY: [1, 1],
    velocityTimer: [9, 0],
    velocityLerp: [EASE, EASE],
  });
  const onStage = [
    tell(captain, "visible", 1),
    tell(captain, "isImmune", 0),
    tell(captain, "animToSet", "entry*1"),
  ];
  const entrance = relay([x, y], onStage);
  return [
    musicNode([x, y], [-640, -360, 640, 460], ["audio/music/bossMusic1"], { playSuddenly: true }),
    entrance,
    trigger([x, y], [-640, -360, 640, 380], [warn(entrance)], { deactivationType: "never" }),
    captain,
  ];
}
