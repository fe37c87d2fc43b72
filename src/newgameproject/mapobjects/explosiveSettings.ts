import { bool, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { hpSwitch } from "../enemies/enemySettings.ts";

/** Settings of things that explode, from their own record or from the file for all of them. */
export const explosiveSettings = new Settings({
  /** The name of the object's figure. */
  type: optional(text, null),
  HP: optional(float, 0),
  damage: optional(float, 0),
  explosionScale: optional(float, 1),
  /** The size of the blast. With 0, it depends on the effect. */
  explosionWidth: optional(integer, 0),
  explosionHeight: optional(integer, 0),
  vfxType: optional(text, "skeleton/inAirExplosionBIG"),
  /** With 0, the object doesn't fall. */
  gravity: optional(float, 0),
  maxDownwardVelocity: optional(float, 0),
  ignoreBullet: optional(bool, false),
  ignoreBullets: optional(bool, false),
  ignoreEnemyBullets: optional(bool, false),
  /** Enemies pass the object instead of turning round. */
  ignoreEnemy: optional(bool, false),
  breakFromParentOnExplode: optional(bool, false),
  /** True if the player can stand on the object. */
  allowClimbing: optional(bool, false),
  isImmune: optional(bool, false),
  /** Switches that are activated as the hit points fall, the highest number first. */
  hpSwitchToActivate: optional(joined(",", hpSwitch), []),
});

export type ExplosiveSettings = ReturnType<typeof explosiveSettings.read>;
