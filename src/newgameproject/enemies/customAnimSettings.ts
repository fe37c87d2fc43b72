import { bool, exactlyTrue, float, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";

const numbers = (fallback: number) => optional(joined(",", float), [fallback]);

/** The next animation, and how many times it plays. */
interface NextAnimation {
  readonly after: string;
  readonly play: string;
}

/** Reads "wake,attack*2|attack,default*-1". */
const nextAnimation: Shape<NextAnimation> = (value, place) => {
  const [after = "", play = ""] = joined(",", text, 2, 2)(value, place);
  return { after, play };
};

/** The animation that a toy plays when its hit points fall to this number. */
interface HurtAnimation {
  readonly hp: number;
  readonly play: string;
}

/** Reads "300,lay*1|200,dizzy*1". */
const hurtAnimation: Shape<HurtAnimation> = (value, place) => {
  const [hp = "", play = ""] = joined(",", text, 2, 2)(value, place);
  return { hp: float(hp, place), play };
};

/** The settings of a toy. Maps may change those in the file that all toys share. */
export const customAnimSettings = new Settings({
  HP: optional(float, 100),
  /** The part of a shot's damage that the toy takes. */
  damageMultiplier: optional(float, 1),
  /** The damage to anything that touches it, in each step: the player and other enemies. */
  acidicBodyDamage: optional(float, 0),
  /** True if it hurts only the player. */
  sparesEnemies: optional(bool, false),
  /** For how many seconds on the screen its touch is harmless, because players couldn't see it coming. */
  harmlessFor: optional(float, 0),
  explosiveDamage: optional(float, 10),
  isSolidBody: optional(bool, false),
  isImmune: optional(bool, false),
  isBoss: optional(bool, false),
  visible: optional(bool, true),

  // Hits.
  ignoreEnemyBullet: optional(bool, false),
  ignoreBullet: optional(bool, false),
  ignoreBullets: optional(bool, false),
  ignoreDamageFromParent: optional(bool, false),
  /** True if its explosion also hurts other enemies. */
  hurtEnemyAndPlayer: optional(bool, false),
  /** True if only critical shots harm it. Plain ones burst on it. */
  critDmgOnly: optional(bool, false),
  shakeOnHurt: optional(bool, true),
  shakeOnHurtBig: optional(bool, false),
  /** Other toys that light up with it. */
  enemyToTint: optional(joined(",", text), []),

  // Movement.
  speed: optional(float, 0),
  /** This and the next three settings may hold several values, which follow each other. */
  velocityX: numbers(0),
  velocityY: numbers(0),
  /** In seconds. */
  velocityTimer: numbers(0),
  /** The share of the missing velocity that it gains in each step. */
  velocityLerp: numbers(0.01),
  /** True if it turns back near the edges of the screen. The next four say how near, as parts of the screen's size. */
  moveInScreen: optional(bool, false),
  moveInScreenLeftLimit: optional(float, 0.05),
  moveInScreenRightLimit: optional(float, 0.05),
  moveInScreenTopLimit: optional(float, 0.05),
  moveInScreenBottomLimit: optional(float, 0.05),
  /** True if it rushes at the player when it appears. */
  dashPlayer: optional(bool, false),
  /** True if it always looks at the player. */
  targetPlayer: optional(bool, false),
  dontRotateWithParentBone: optional(bool, false),
  ignoreParentBoneScale: optional(bool, false),
  lockX: exactlyTrue,
  lockY: exactlyTrue,
  moveWithPlayer: optional(float, null),

  // Aim.
  /** True if bones with "targetBone" in their names turn to the player. */
  rotateTargetBone: optional(bool, false),
  /** The share of the remaining angle per step: one number for all bones, or "bone-0.1,otherBone-0.2". */
  rotateTargetBoneLerp: optional(text, "0.01"),
  fixedTargetBoneRotation: optional(float, 0),
  /** True if a ray shows where it aims. */
  isSniper: optional(bool, false),

  // Warnings.
  showWarningIndicator: optional(bool, false),
  WarningLoopCount: optional(float, null),
  /** True if its wave shows a line where it will appear. */
  showWarningLine: optional(bool, false),

  // Animations.
  animToSet: optional(text, "default"),
  nextAnim: optional(joined("|", nextAnimation), []),
  hurtAnim: optional(joined("|", hurtAnimation), []),
  /** Seconds from one animation to the next: "all,0.2", or "idle,run,0.3|run,idle,0.1". */
  mixing: optional(text, null),
  vfxBoundsMultiplier: optional(float, 1),
  /** Ribbons behind the toy: "bone1-bone2,trail". */
  trailEffect: optional(text, null),

  // The end.
  /** One of these is chosen at random; "-1" means none. */
  dieAnimation: optional(joined(",", text), ["die"]),
  dieVFXType: optional(text, null),
  resetRotationOnDie: optional(bool, false),
  removeBulletSpawnerOnDie: optional(bool, true),
  /** A spawner that fires once from where the toy was. */
  dieBulletSpawnerToActivate: optional(text, "null"),
  killAllEnemiesOnDie: optional(bool, false),
  enemyDestroyRadius: optional(float, 1200),

  // Members of a wave.
  spawnlocations: optional(text, null),
  order_in_wave: optional(float, 0),
});

export type CustomAnimSettings = ReturnType<typeof customAnimSettings.read>;
