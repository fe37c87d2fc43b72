/*
 * Builds the kinds of player shots that need no class of their own: each makes plain Bullet
 * objects and differs only in its traits and its settings file. The helper straight supplies the
 * shared traits, and each exported constant adds its name, type number, pool and animation. The
 * kinds are created as soon as the module is loaded.
 */
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { Bullet } from "../Bullet.ts";
import { BulletKind, type ShotTraits } from "../BulletKind.ts";
import { Side } from "../Side.ts";

// Shots that the plane's guns, the drones and the rides fire straight ahead.

const straight = (
  traits: Omit<ShotTraits<Bullet>, "side" | "make" | "figure"> & { figure?: "enemyBullets" },
) =>
  new BulletKind<Bullet>({
    side: Side.PLAYER,
    figure: "playerBullets",
    open: ["animation"],
    // The kind's own traits are spread after these defaults, so they win:
    // playerTankMachineGunBullets replaces the figure with enemyBullets and empties the open list.
    // The parameter's type leaves out side and make, which keeps those two fixed.
    make: (kind) => new Bullet(kind),
    ...traits,
  });

export const playerPistolBullets = straight({
  name: "PistolBullet",
  typeId: 102,
  pool: "pistolBulletsPool",
  file: "PlayerBullets/Pistol.csv",
  animation: "pistol",
});

export const playerMachineGunBullets = straight({
  name: "PlayerMachineGunBullet",
  typeId: 600,
  pool: "playerTankMachineGunBulletPool",
  file: "PlayerBullets/MachineGun.csv",
  animation: "machineGun",
});

/** The shots of the guns on top of rides. */
export const playerTankMachineGunBullets = straight({
  name: "PlayerTankMachineGunBullet",
  typeId: 110,
  pool: "playerTankMachineGunBulletPool",
  file: "PlayerBullets/PlayerTankMachineGunBullet.csv",
  figure: "enemyBullets",
  animation: "machineGun-bullet",
  open: [],
});

export const rockets = straight({
  name: "Rocket",
  typeId: 104,
  pool: "rocketPool",
  file: "PlayerBullets/Rocket.csv",
  animation: "rocket",
  explodes: true,
  alwaysBursts: true,
  hitSound: flightSounds.bulletHit,
});

/**
 * Because of alwaysBursts, the impact bursts even after the target has shown an effect of its own.
 * A pistol bullet stays quiet then.
 */
export const weaponXBullets = straight({
  name: "WeaponXBullet",
  typeId: 103,
  pool: "weaponXBulletPool",
  file: "PlayerBullets/WeaponX.csv",
  animation: "weaponX",
  alwaysBursts: true,
});

export const alienGunBullets = straight({
  name: "AlienGunBullet",
  typeId: 118,
  pool: "alienGunBullet",
  file: "PlayerBullets/AlienGunBullet.csv",
  animation: "alienGun",
});

export const plasmaGunBullets = straight({
  name: "PlasmaGunBullet",
  typeId: 119,
  pool: "plasmaGunBullet",
  file: "PlayerBullets/PlasmaGunBullet.csv",
  animation: "plasmaGun",
  energyHit: true,
});

/**
 * Has the same pool key as plasmaGunBullets, but its own settings file and animation.
 */
export const nuclearBlasterBullets = straight({
  name: "NuclearBlasterBullet",
  typeId: 121,
  pool: "plasmaGunBullet",
  file: "PlayerBullets/NuclearBlaster.csv",
  animation: "nuclearBlaster",
  energyHit: true,
});
