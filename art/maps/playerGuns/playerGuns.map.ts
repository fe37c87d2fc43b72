/*
 * Builds a map of guns that all start from the same pea settings and replace what makes them
 * different, such as angles, damage or sound. Each gun carries a namespace, and the two rocket
 * launchers share one. All of them hang in one map, which is 1280 by 720.
 */
import { map, playerGun } from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";

/**
 * Each gun spreads this first, so that its own keys win. That holds for undefined too: the rocket
 * with side -1 loses the pea sound because its soundPath is written out as undefined. Its angle is
 * 90 + 24 = 114, and the other's is 66.
 */
const peas = {
  animation: "playerBullet11",
  spawnInterval: 0.12,
  bulletSpeedRange: 22,
  bulletDamage: 10,
  soundPath: shotSounds.pea,
} as const;

/** The guns that a power-up can give to the plane. It gives one of them at random. */
export const playerGuns = map("maps/playerGuns/playerGuns", {
  width: 1280,
  height: 720,
  things: [
    playerGun([100, 100], { ...peas, namespace: "single", offsetXNoOfBullets: 2, offsetXGap: 16 }),
    playerGun([200, 100], {
      ...peas,
      namespace: "fan",
      animation: "playerBullet5",
      angleRange: "74,82,90,98,106",
      simultaneousBullets: 5,
      spawnInterval: 0.25,
      bulletSpeedRange: 18,
      bulletDamage: 7,
      soundPath: shotSounds.scatter,
    }),
    playerGun([300, 100], {
      ...peas,
      namespace: "laser",
      animation: "playerBullet57",
      spawnInterval: 0.2,
      bulletDamage: 16,
      bulletHP: 40,
      soundPath: shotSounds.zap,
    }),
    playerGun([500, 100], {
      ...peas,
      namespace: "thunder",
      spawnInterval: 0.25,
      bulletDamage: 26,
      trailEffect: "root,trail12,10,8",
      spawnChainlightning: true,
      lightningAnim: "storm",
      lightningBoltTime: 0.35,
      nextBoltTime: 0.1,
      maxBounces: 4,
    }),
    [-1, 1].map((side) =>
      playerGun([400, 100], {
        ...peas,
        namespace: "rockets",
        animation: "playerBullet58",
        angleRange: 90 - 24 * side,
        isChaser: true,
        spawnInterval: 0.4,
        bulletSpeedRange: 12,
        bulletDamage: 14,
        // Both rockets start at once, so one sound is enough.
        soundPath: side === 1 ? shotSounds.rocket : undefined,
      }),
    ),
  ],
});
