import { ConfigrationAttributes } from "../../../gamemanager/entity/ConfigrationAttributes.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { float } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import { dieExplosionSettings } from "../../effects/DieExplosions.ts";

const commonSettings = new Settings({
  ...dieExplosionSettings.shapes,
  /** How many degrees the mounted gun turns in each step. */
  machineGunLerpSpeed: optional(float, 6),
  machineGunDamage: optional(float, 10),
  /** Degrees between the gun and each of its two barrels. */
  machineGunOffset: optional(float, 7),
  missileDamage: optional(float, 50),
  /** Seconds between two shots of the main gun. */
  missileInterval: optional(float, 0.5),
  /** The share of the missing speed that a ride gains in each step. */
  originalVelXLerpSpeed: optional(float, 0.1),
  /** For how many seconds the driver can get out after the last hit. */
  maxTimeToGetOut: optional(float, 2),
  /** Seconds between two blinks of a burning ride. */
  maxTimeToTint: optional(float, 0.13),
  hurtBlinkTime: optional(float, 2),
});
/** The share of the remaining angle that a ride leans in each step. */
const bodyRotLerpSpeed = optional(float, 0.02);

const tankSettings = new Settings({
  ...commonSettings.shapes,
  runSpeedTank: optional(float, 10),
  maxHPTank: optional(float, 5),
  maxAmmoTank: optional(float, -1),
  bouncyBallImpactVFX: optional(text, null),
});

const aircraftSettings = new Settings({
  ...commonSettings.shapes,
  bodyRotLerpSpeed,
  flySpeedHorizontal: optional(float, 13),
  flySpeedVertical: optional(float, 13),
  maxHPAircraft: optional(float, 999),
  maxAmmoAircraft: optional(float, -1),
  bulletImpactVFX: optional(text, null),
});

const submarineSettings = new Settings({
  ...commonSettings.shapes,
  bodyRotLerpSpeed,
  swimSpeedHorizontal: optional(float, 8),
  swimSpeedVertical: optional(float, 7),
  maxHPSubmarine: optional(float, 15),
  maxAmmoSubmarine: optional(float, -1),
});

/** The settings that the record of a ride on a map may change. */
export const rideSettings = new Settings({
  ...tankSettings.shapes,
  ...aircraftSettings.shapes,
  ...submarineSettings.shapes,
});

/** For how many seconds a burning ride blinks fast before it bursts. */
const LAST_SECONDS = 2;

type Common = ReturnType<typeof commonSettings.read>;

/** Settings for which each class of rides has its own name. */
interface Own {
  readonly maxHP: number;
  /** 0 blocks the main gun. With any other number, it fires without limit. */
  readonly ammo: number;
  /** In units per step. */
  readonly speedHorizontal: number;
  readonly speedVertical: number;
  /** 0 for rides that never lean. */
  readonly bodyRotLerpSpeed: number;
  /** How many seconds after its last hit a burning ride begins to blink fast. */
  readonly fastBlinkAfter: number;
  /** The effect where shots of the main gun end, or null for the shots' own. */
  readonly missileImpactEffect: string | null;
}

export type RideSettings = Common & Own;

function rideClass<T extends Common>(name: string, settings: Settings<T>, translate: (read: T) => Own) {
  const rideConfig = new ConfigrationAttributes(`Configs/GameObjects/Player/${name}.csv`);
  return (figure: string, record: EntityMapInfo | null): RideSettings => {
    const read = settings.read(figure, record?.attributes ?? null, rideConfig.texts);
    return { ...read, ...translate(read) };
  };
}

export const readTank = rideClass("PlayerTank", tankSettings, (read) => ({
  maxHP: read.maxHPTank,
  ammo: read.maxAmmoTank,
  speedHorizontal: read.runSpeedTank,
  speedVertical: read.runSpeedTank,
  bodyRotLerpSpeed: 0,
  // A tank counts from its last hit, however much time its driver has.
  fastBlinkAfter: 2,
  missileImpactEffect: read.bouncyBallImpactVFX,
}));

export const readAircraft = rideClass("PlayerAircraft", aircraftSettings, (read) => ({
  maxHP: read.maxHPAircraft,
  ammo: read.maxAmmoAircraft,
  speedHorizontal: read.flySpeedHorizontal,
  speedVertical: read.flySpeedVertical,
  bodyRotLerpSpeed: read.bodyRotLerpSpeed,
  fastBlinkAfter: read.maxTimeToGetOut - LAST_SECONDS,
  missileImpactEffect: read.bulletImpactVFX,
}));

export const readSubmarine = rideClass("PlayerSubmarine", submarineSettings, (read) => ({
  maxHP: read.maxHPSubmarine,
  ammo: read.maxAmmoSubmarine,
  speedHorizontal: read.swimSpeedHorizontal,
  speedVertical: read.swimSpeedVertical,
  bodyRotLerpSpeed: read.bodyRotLerpSpeed,
  fastBlinkAfter: read.maxTimeToGetOut - LAST_SECONDS,
  missileImpactEffect: null,
}));
