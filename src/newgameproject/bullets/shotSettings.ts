import { bool, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";

const none = optional(float, 0);

/**
 * The values that the file of a kind of shots may set. Each kind uses some of them. Times are in seconds, angles in
 * degrees.
 */
export const shotSettings = new Settings({
  /** How many points a shot can deal or take before it is gone. */
  HP: none,
  damage: none,
  criticalDamage: none,
  speed: none,
  /** The speed of a critical shot. */
  chargedSpeed: none,
  gravity: optional(float, 0.2),
  maxDownwardVelocity: optional(float, 10),
  /**
   * How fast it turns, in degrees per step. For shots that chase a target, the share of the remaining angle per step.
   */
  angularVelocity: none,
  chargedAngularVelocity: none,
  criticalAngularVelocity: none,
  playerChaserAngularVelocity: none,
  /** In milliseconds for the missiles of bosses. */
  configInitialMoveStraightTime: none,
  /** 0 means no limit. */
  bulletLifeTimer: none,
  waitTime: none,
  radius: none,
  /** True if the player can shoot it down. */
  isDestroyable: optional(bool, false),
  bulletImpact: optional(text, null),
  /** The effects at the muzzle, for a plain and a critical shot. */
  anim: optional(text, null),
  criticalAnim: optional(text, null),
});

export type ShotSettings = ReturnType<typeof shotSettings.read>;
