import { bool, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { hpSwitch } from "../enemies/enemySettings.ts";

/** Of what blows up: in its own record, or for all of its kind. */
export const explosiveSettings = new Settings({
  /** Its figure. */
  type: optional(text, null),
  HP: optional(float, 0),
  damage: optional(float, 0),
  explosionScale: optional(float, 1),
  /** The area that the blast hurts; with 0, it is as large as its effect. */
  explosionWidth: optional(integer, 0),
  explosionHeight: optional(integer, 0),
  vfxType: optional(text, "skeleton/inAirExplosionBIG"),
  /** 0 for what doesn't fall. */
  gravity: optional(float, 0),
  maxDownwardVelocity: optional(float, 0),
  ignoreBullet: optional(bool, false),
  ignoreBullets: optional(bool, false),
  ignoreEnemyBullets: optional(bool, false),
  /** Enemies aren't turned back by it. */
  ignoreEnemy: optional(bool, false),
  breakFromParentOnExplode: optional(bool, false),
  /** One can stand on it. */
  allowClimbing: optional(bool, false),
  isImmune: optional(bool, false),
  /** The highest first. */
  hpSwitchToActivate: optional(joined(",", hpSwitch), []),
});

export type ExplosiveSettings = ReturnType<typeof explosiveSettings.read>;
