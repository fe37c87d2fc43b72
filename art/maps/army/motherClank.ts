import { motherHen } from "../../flight/boss/motherHen.skeleton.ts";
import { figure as eggFigure } from "../../flight/toys/egg.skeleton.ts";
import { figure, toyGun } from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import { flyer } from "./army.ts";
import { type BossMaker, boss, sharpGun } from "./boss.ts";

const RING = Array.from({ length: 18 }, (_, i) => i * 13).join();

/** Each gun fires one volley for each of her moves. */
const guns = {
  /** A ring of shots with a gap, which is in a new place each time. */
  beak: toyGun([0, 0], {
    parentBone: "beak",
    dontRotateWithParentBone: true,
    simultaneousBullets: 18,
    maxNoOfBullets: 18,
    angleRange: RING,
    addSelfRotationToAngleRange: true,
    angularVelocity: 1.3,
    animation: "energyBall3",
    soundPath: shotSounds.bigZap,
    bulletSpeedRange: 3,
  }),
  /** Shots that fly down from her left wing. */
  left: toyGun([0, 0], {
    parentBone: "gun2",
    simultaneousBullets: 5,
    maxNoOfBullets: 5,
    angleRange: "244,257,270,283,296",
    animation: "enemyBullet02",
    soundPath: shotSounds.zap,
    bulletSpeedRange: 5,
  }),
  right: sharpGun("gun3", 4, 0.7),
  /** Eggs that fall, and burst on their way. */
  eggs: toyGun([0, 0], {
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

/** The shots that come out of a burst egg. */
export const hatched = toyGun([0, 0], {
  name: "hatched.bulletSpawner",
  omnidirectionalShoot: true,
  simultaneousBullets: 8,
  animation: "enemyBullet11",
  soundPath: shotSounds.plop,
  bulletSpeedRange: 3,
});

/** An egg that falls out of the hen's nest before she comes. If the player shoots it, shots fly out of it. */
export const egg = flyer(eggFigure, { HP: 20, velocityY: 1.4, dieBulletSpawnerToActivate: hatched });

const look = figure("motherHen", motherHen);

/** The hen drops out of the sky, and wakes with her wings up. Put `hatched` on the map as well. */
export const motherClank: BossMaker = (toughness, turns = 1, settings = {}) =>
  boss(
    look,
    [640, 270],
    toughness,
    {
      guns,
      answer: "lay",
      nextAnim: "entry,attack*3|default,attack*3|attack,lay*1|lay,default*2",
      turns,
    },
    { animToSet: "entry*1", ...settings },
  );
