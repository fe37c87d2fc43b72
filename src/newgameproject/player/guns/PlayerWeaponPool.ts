import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bullet } from "../../bullets/Bullet.ts";
import type { BulletData } from "../../bullets/BulletData.ts";
import type { BulletKind } from "../../bullets/BulletKind.ts";
import { bouncyBullets } from "../../bullets/playerbullets/BouncyBullet.ts";
import { hammerBullets } from "../../bullets/playerbullets/HammerBullet.ts";
import { homingBullets } from "../../bullets/playerbullets/HomingBullet.ts";
import { lasers } from "../../bullets/playerbullets/Laser.ts";
import { playerFireStreamBulletAnimations as flames } from "../../bullets/playerbullets/PlayerFireStreamBulletAnimation.ts";
import { playerGrenadeBullets } from "../../bullets/playerbullets/PlayerGrenadeBullet.ts";
import { shotGunBullets } from "../../bullets/playerbullets/ShotGunBullet.ts";
import {
  alienGunBullets,
  nuclearBlasterBullets,
  plasmaGunBullets,
  playerMachineGunBullets,
  playerPistolBullets,
  rockets,
  weaponXBullets,
} from "../../bullets/playerbullets/straightShots.ts";
import { wideGunBullets } from "../../bullets/playerbullets/WideGunBullet.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import type { GunFamily } from "../animationFamilies.ts";

/** A shot that lasts as long as the trigger is held. */
export interface HeldShot extends Bullet {
  /** Called in each step while the trigger is held. */
  refresh?(data: BulletData): void;
  /** Called when the trigger is released. */
  attack?(): void;
}

/** The animations of a plain and of a critical shot. */
type Look = readonly [shot: number, critical: number];

export interface GunKind {
  /** The gun's own number, by which the score and the figure's poses know it. */
  readonly id: number;
  readonly damage: number;
  /** Seconds between two shots. */
  readonly seconds: number;
  /** How a figure with arms holds the gun. */
  readonly family: GunFamily;
  readonly shots: BulletKind;
  /** The looks of this model's shots, if it has its own. One of them is chosen at random for each shot. */
  readonly looks: readonly Look[];
  /** The sound of a shot. Null for flames, which have a sound that lasts. */
  readonly sound: number | null;
  /**
   * Fires once, and returns the shots that last while the trigger is held. The gun doesn't fire again until they are
   * gone.
   */
  fire(data: BulletData): readonly HeldShot[];
}

const NONE: readonly HeldShot[] = [];
const DEGREES = Math.PI / 180;
/** Degrees between two shots of a fan. */
const FAN = 9;
const SHOTGUN_RANGE = 1;
/** Fast enough for shots that fly in an arc to reach enemies at the upper edge of the screen. */
const THROW = 18;
const HAMMERS = [0, 120, 240];

const straight =
  (shots: BulletKind): GunKind["fire"] =>
  (data) => {
    shots.generateBullet(data);
    return NONE;
  };

function turn(data: BulletData, degrees: number): void {
  const { velocityX: x, velocityY: y } = data;
  const [sine, cosine] = [Math.sin(degrees * DEGREES), Math.cos(degrees * DEGREES)];
  data.velocityX = x * cosine - y * sine;
  data.velocityY = x * sine + y * cosine;
}

const fan: GunKind["fire"] = (data) => {
  turn(data, -FAN);
  const shots = [0, FAN, FAN].map((more) => {
    turn(data, more);
    return wideGunBullets.generateBullet(data);
  });
  for (const shot of shots) shot?.setSiblingBullets(...shots);
  return NONE;
};

const waver = (data: BulletData, widest: number) =>
  turn(data, PlatformService.getRandomFloat(-widest, widest));

const cone: GunKind["fire"] = (data) => {
  data.range = SHOTGUN_RANGE;
  shotGunBullets.generateBullet(data);
  return NONE;
};

const lob: GunKind["fire"] = (data) => {
  data.velocityX *= THROW;
  data.velocityY *= THROW;
  playerGrenadeBullets.generateBullet(data);
  return NONE;
};

/**
 * Throws balls up, because there is no ground in the sky to bounce on. They soon leave the screen, which matters because
 * only a few can be in the air at once.
 */
const toss: GunKind["fire"] = (data) => {
  waver(data, 8);
  data.velocityY *= THROW;
  bouncyBullets.generateBullet(data);
  return NONE;
};

const beam =
  (shots: BulletKind<Bullet & HeldShot>, isThunder = false): GunKind["fire"] =>
  (data) => {
    data.isThunder = isThunder;
    const shot = shots.generateBullet(data);
    return shot ? [shot] : NONE;
  };

/** Sends out hammers that circle the plane before they fly off. */
const hammers: GunKind["fire"] = (data) =>
  HAMMERS.map((angle) => {
    data.startAngle = angle;
    return hammerBullets.generateBullet(data);
  }).filter((hammer) => hammer !== null);

type Row = readonly [
  name: string,
  id: number,
  shots: BulletKind,
  damage: number,
  seconds: number,
  family: GunFamily,
  sound: number | null,
  fire?: GunKind["fire"],
];

// The plane's free darts deal about 80 points in a second. More expensive guns deal more, cover a wider area, or find
// their targets by themselves.
const { pea, scatter, spin, zap, bigZap, rocket, bigRocket } = flightSounds;
const table: readonly Row[] = [
  ["pistol", 1, playerPistolBullets, 18, 0.2, "pistol", pea],
  ["machineGun", 2, playerMachineGunBullets, 7, 0.1, "machineGun", pea],
  ["shotGun", 3, shotGunBullets, 24, 0.2, "heavyGun", scatter, cone],
  ["hammerGun", 4, hammerBullets, 30, 0.2, "pistol", spin, hammers],
  ["laserGun", 5, lasers, 2.2, 0.5, "superHeavyGun", zap, beam(lasers)],
  ["thunderGun", 6, lasers, 2.8, 0.05, "laserGun", bigZap, beam(lasers, true)],
  ["weaponX", 7, weaponXBullets, 12, 0.04, "gatlingGun", zap],
  ["rocketLauncher", 8, rockets, 34, 0.2, "pistol", rocket],
  ["wideGun", 10, wideGunBullets, 7, 0.13, "pistol", scatter, fan],
  ["grenadeLauncher", 11, playerGrenadeBullets, 40, 0.2, "pistol", bigRocket, lob],
  ["homingGun", 12, homingBullets, 14, 0.2, "pistol", rocket],
  ["fireGun", 13, flames, 8, 0.2, "pistol", null, beam(flames)],
  ["bouncyGun", 15, bouncyBullets, 42, 0.2, "pistol", pea, toss],
  ["alienGun", 16, alienGunBullets, 38, 0.2, "pistol", zap],
  ["plasmaGun", 17, plasmaGunBullets, 32, 0.2, "pistol", bigZap],
  ["nuclearBlaster", 48, nuclearBlasterBullets, 60, 0.2, "pistol", bigRocket],
];

const guns: ReadonlyMap<string, GunKind> = new Map(
  table.map(([name, id, shots, damage, seconds, family, sound, fire = straight(shots)]) => [
    name,
    { id, shots, damage, seconds, family, sound, fire, looks: [] },
  ]),
);

const load = (...names: readonly string[]): Pick<GunKind, "looks"> => ({
  looks: names.map((name) => [PlatformService.getAnimID(name), PlatformService.getAnimID(`${name}_CR`)]),
});

/** Fires single shots that each miss the aim by a few degrees. */
const spray = (name: string, widest: number): Partial<GunKind> => ({
  ...load(name),
  shots: playerPistolBullets,
  fire(data) {
    waver(data, widest);
    playerPistolBullets.generateBullet(data);
    return NONE;
  },
});

/** Models that differ from the usual gun of their kind. */
const models: Readonly<Record<string, Partial<GunKind>>> = {
  smg1: load("pea"),
  smg4: { ...spray("bubble", 5), damage: 10 },
  machineGun5: { ...spray("popcorn", 11), damage: 5, seconds: 0.033 },
  homingGun: load("bee"),
  rocketLauncher1: load("firework"),
  weaponX: load("weaponX", "popcorn", "bee", "firework", "wideGun", "plasmaGun", "hammer"),
};

/** All guns that players can have. */
export const PlayerWeaponPool = {
  guns,
  /** Finds a gun by its name in the shop, where models have numbers: "machineGun5" is a machine gun. */
  getGun(item: string): GunKind | null {
    const model = item.trim();
    const name = model.replace(/\d+$/, "");
    const kind = guns.get(name === "smg" ? "machineGun" : name);
    return kind ? { ...kind, ...models[model] } : null;
  },
};
