import { figure as cuckooFigure } from "../../flight/toys/cuckoo.skeleton.ts";
import { figure as kettleFigure } from "../../flight/toys/kettle.skeleton.ts";
import { figure as kiteFigure } from "../../flight/toys/kite.skeleton.ts";
import { figure as topFigure } from "../../flight/toys/top.skeleton.ts";
import { figure as urchinFigure } from "../../flight/toys/urchin.skeleton.ts";
import type { SkeletonThing } from "../../workshop.ts";
import { type SpawnerSettings, toyGun } from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";
import { flyer, hovering, type Toy } from "./army.ts";

/** A toy that hovers until it is beaten. Each veteran has a weapon that no other toy has. */
const veteran = (
  look: SkeletonThing,
  shot: SpawnerSettings["shot"],
  sound: keyof typeof shotSounds,
  gun: SpawnerSettings = {},
): Toy =>
  flyer(
    look,
    { HP: 50, ...hovering(0) },
    toyGun([0, 20], {
      activate: true,
      shot,
      soundPath: shotSounds[sound],
      spawnInterval: 2.2,
      bulletSpeedRange: 5,
      ...gun,
    }),
  );

const aimed: SpawnerSettings = { targetPlayer: true };
/** The shots go to the right and to the left in turn. */
const juggled: SpawnerSettings = { angleRange: "0,180", spawnInterval: 1.1 };
const [UP, LEFT, DOWN] = [{ angleRange: 90 }, { angleRange: 180 }, { angleRange: 270 }] as const;
/** The beam stays attached to the toy. */
const beam: SpawnerSettings = {
  ...DOWN,
  parentBone: "whole",
  forwardParentBoneToBullet: true,
  spawnInterval: 3.5,
};

/** Toys that shoot straight. */
export const marksmen = [
  veteran(kiteFigure, "PistolBullet", "plop", aimed),
  veteran(kiteFigure, "RifleBullet", "highPlop", aimed),
  veteran(topFigure, "MachineGunBullet", "highPlop", { ...aimed, spawnInterval: 0.5 }),
  veteran(cuckooFigure, "LaserBullet", "zap", { ...aimed, bulletSpeedRange: 8 }),
  veteran(cuckooFigure, "BazookaBullet", "cannon", aimed),
] as const;

/** Toys whose shots chase the player. */
export const hunters = [
  veteran(kiteFigure, "ChaserBullet", "rocket", { ...aimed, bulletSpeedRange: 4, chasingTimer: 4 }),
  veteran(cuckooFigure, "AriesBossBullet", "bigZap", { ...aimed, maxNoOfBullets: 1 }),
  veteran(kettleFigure, "AirTargetMissiles", "rocket", { ...UP, bulletSpeedRange: 12, spawnInterval: 4 }),
  veteran(kettleFigure, "KomodoAirBullet", "rocket", { ...UP, spawnInterval: 3 }),
  veteran(kiteFigure, "KomodoMissile", "cannon", { ...LEFT, spawnInterval: 3 }),
] as const;

/** Toys whose shots fall. */
export const bombers = [
  veteran(kettleFigure, "BugBossRoofBomb", "plop", { ...aimed, spawnInterval: 2.6 }),
  veteran(kettleFigure, "HelicopterBombBullet", "plop", DOWN),
  veteran(kettleFigure, "CannonBallBullet", "cannon", juggled),
  veteran(kettleFigure, "BouncyBallBullet", "plop", juggled),
  veteran(kettleFigure, "SideCollidingBullet", "plop", juggled),
] as const;

/** Toys with weapons of light. */
export const wizards = [
  veteran(topFigure, "MagneticBullets", "zap", {
    ...aimed,
    bulletSpeedRange: 2.6,
    spawnInterval: 3,
  }),
  veteran(topFigure, "RoundingBullet", "zap", aimed),
  veteran(topFigure, "SagitarriusBossBullet", "bigZap", aimed),
  veteran(topFigure, "ScorpioBossBullet", "zap", aimed),
  veteran(topFigure, "RainingBullet", "highPlop", { ...UP, applyGravity: true, bulletSpeedRange: 7 }),
] as const;

/** Makes a toy tougher, so that it can fire before it is beaten. */
const giant =
  (toy: Toy): Toy =>
  (place, settings) =>
    toy(place, { HP: 80, ...settings });

/** Toys that players should keep away from. */
export const giants = [
  veteran(urchinFigure, "EnergyWave", "bigZap", { spawnInterval: 3 }),
  veteran(urchinFigure, "ScorpioBossLaser", "gather", beam),
  veteran(urchinFigure, "HammerBullet", "spin", { ...aimed, spawnInterval: 3 }),
  veteran(urchinFigure, "WallMachineBossLaser", "gather", beam),
  veteran(urchinFigure, "EnergyWaveJumBoss", "bigZap", { spawnInterval: 3 }),
].map(giant);
