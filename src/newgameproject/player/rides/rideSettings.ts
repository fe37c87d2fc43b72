import { ConfigrationAttributes } from "../../../gamemanager/entity/ConfigrationAttributes.ts";
import { float } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional } from "../../../platform/files/shapes.ts";
import { dieExplosionSettings } from "../../effects/DieExplosions.ts";

export const rideSettings = new Settings({
  ...dieExplosionSettings.shapes,
  maxHP: optional(float, 10),
  /** Units in each step. */
  speedHorizontal: optional(float, 10),
  speedVertical: optional(float, 10),
  /** Degrees that the mounted gun turns in each step. */
  machineGunLerpSpeed: optional(float, 6),
  machineGunDamage: optional(float, 10),
  missileDamage: optional(float, 50),
  /** Seconds between two shots of the main gun. */
  missileInterval: optional(float, 0.5),
  /** Seconds from the last hit to the end, in which the rider can get out. */
  maxTimeToGetOut: optional(float, 2),
  hurtBlinkTime: optional(float, 2),
});

export type RideSettings = ReturnType<typeof rideSettings.read>;

const file = (name: string) => new ConfigrationAttributes(`Configs/GameObjects/Player/${name}.csv`);

/** What tanks, aircraft and submarines each have in common. */
export const rideFiles = {
  tank: file("PlayerTank"),
  aircraft: file("PlayerAircraft"),
  submarine: file("PlayerSubmarine"),
};
