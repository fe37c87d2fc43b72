import { bool, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";

const none = optional(float, 0);

/** What the file of a kind of shots may set; each kind uses some of it. Times are in seconds, angles in degrees. */
export const shotSettings = new Settings({
  /** How much a shot can deal or take before it is gone. */
  HP: none,
  damage: none,
  criticalDamage: none,
  speed: none,
  /** Of a critical shot. */
  chargedSpeed: none,
  gravity: optional(float, 0.2),
  maxDownwardVelocity: optional(float, 10),
  /** How fast it turns: degrees in a step, or for shots that chase somebody the part of the way to him. */
  angularVelocity: none,
  chargedAngularVelocity: none,
  criticalAngularVelocity: none,
  playerChaserAngularVelocity: none,
  /** Milliseconds for the missiles of bosses. */
  configInitialMoveStraightTime: none,
  /** 0 for no limit. */
  bulletLifeTimer: none,
  waitTime: none,
  radius: none,
  /** Whether the player can shoot it down. */
  isDestroyable: optional(bool, false),
  bulletImpact: optional(text, null),
  /** What is seen at the muzzle, also of a critical shot. */
  anim: optional(text, null),
  criticalAnim: optional(text, null),
});

export type ShotSettings = ReturnType<typeof shotSettings.read>;
