import { motherHen } from "../../flight/boss/motherHen.skeleton.ts";
import { figure as eggFigure } from "../../flight/toys/egg.skeleton.ts";
import {
  bulletSpawner,
  type EnemySettings,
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
const beak = (shots: number, step = 13) =>
  bulletSpawner([0, 0], {
    name: "beak.bulletSpawner",
    parentBone: "beak",
    dontRotateWithParentBone: true,
    simultaneousBullets: shots,
    maxNoOfBullets: shots,
    angleRange: ring(shots, step),
    addSelfRotationToAngleRange: true,
    angularVelocity: 1.3,
    animation: "energyBall3",
    soundPath: shotSounds.bigZap,
    bulletSpeedRange: 3,
  });

/** Down from her left wing. */
const broadside = (angleRange: string) => {
  const shots = angleRange.split(",").length;
  return bulletSpawner([0, 0], {
    name: "left.bulletSpawner",
    parentBone: "gun2",
    simultaneousBullets: shots,
    maxNoOfBullets: shots,
    angleRange,
    animation: "enemyBullet02",
    soundPath: shotSounds.zap,
    bulletSpeedRange: 5,
  });
};

/** One volley each time that she moves so. */
const guns = {
  beak: beak(16),
  left: broadside("244,257,270,283,296"),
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
export const flyingClank = (toughness: number, settings: EnemySettings = {}): Thing =>
  boss(
    look,
    [640, -160],
    toughness,
    { ...ways, guns: { ...guns, beak: beak(18), right: sharpGun("gun3", 4, 0.7) } },
    settings,
  );

/** When beginners meet her, one ball after the other flies to where they are: a plane that moves is seldom hit. */
const firstWays: BossWays = {
  guns: {
    ...guns,
    beak: beak(5, 36),
    left: broadside("236,304"),
    // Nobody can sit it out behind his own shots.
    right: sharpGun("gun3", 1, 1, { isBulletDestroyable: false, bulletSpeedRange: 4 }),
  },
  nextAnim: "entry,attack*1|attack,default*1|default,attack*1|lay,attack*1",
};

/** Mother Clank is announced when the plane has come here, and drops out of the sky. Who beats her has won the flight. */
export function motherClank([x, y]: Place, toughness: number): Things {
  const hen = boss(look, [x + 280, y - 195], toughness, firstWays, {
    name: "motherClank.enemyCustomAnim",
    visible: false,
    isImmune: true,
    playerDanceOnDie: true,
    // With each layer of her bar.
    hpSwitchToActivate: [300, 200, 100].map((hp) => `${hp}-switch.layer`).join(),
    animToSet: "brood",
    // She comes down beside the middle, so that one has to fly to her, and only then sets off.
    velocityX: [0, -PACE],
    velocityY: [1, 1],
    velocityTimer: [7, 0],
    velocityLerp: [EASE, EASE],
  });
  const onStage = [tell(hen, "visible", 1), tell(hen, "isImmune", 0), tell(hen, "animToSet", "entry*1")];
  const entrance = relay([x, y], onStage);
  return [
    relay([x, y], [tell(hen, "animToSet", "lay*1")], { name: "layer" }),
    musicNode([x, y], [-640, -360, 640, 460], ["audio/music/bossMusic1"], { playSuddenly: true }),
    entrance,
    trigger([x, y], [-640, -360, 640, 380], [warn(entrance)], { deactivationType: "never" }),
    hatched,
    hen,
  ];
}
