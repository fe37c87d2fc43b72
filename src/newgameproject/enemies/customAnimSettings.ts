import { bool, exactlyTrue, float, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";

const numbers = (fallback: number) => optional(joined(",", float), [fallback]);

/** The next animation, and how often it plays. */
interface NextAnimation {
  readonly after: string;
  readonly play: string;
}

/** "wake,attack*2|attack,default*-1" */
const nextAnimation: Shape<NextAnimation> = (value, place) => {
  const [after = "", play = ""] = joined(",", text, 2, 2)(value, place);
  return { after, play };
};

/** Once its hit points are down to this, it plays that. */
interface HurtAnimation {
  readonly hp: number;
  readonly play: string;
}

/** "300,lay*1|200,dizzy*1" */
const hurtAnimation: Shape<HurtAnimation> = (value, place) => {
  const [hp = "", play = ""] = joined(",", text, 2, 2)(value, place);
  return { hp: float(hp, place), play };
};

/** What a map may set of a toy, and the file that all toys share. */
export const customAnimSettings = new Settings({
  HP: optional(float, 100),
  /** What a hit takes off them, as a part of its damage. */
  damageMultiplier: optional(float, 1),
  /** Hurts whoever touches it, in each step: the player, and other enemies. */
  acidicBodyDamage: optional(float, 0),
  /** Only the player, then. */
  sparesEnemies: optional(bool, false),
  /** Seconds in the picture before it hurts who touches it: nobody could have seen it coming. */
  harmlessFor: optional(float, 0),
  explosiveDamage: optional(float, 10),
  isSolidBody: optional(bool, false),
  isImmune: optional(bool, false),
  isBoss: optional(bool, false),
  visible: optional(bool, true),

  // What it takes.
  ignoreEnemyBullet: optional(bool, false),
  ignoreBullet: optional(bool, false),
  ignoreBullets: optional(bool, false),
  ignoreDamageFromParent: optional(bool, false),
  /** Its explosion hurts its own army as well. */
  hurtEnemyAndPlayer: optional(bool, false),
  /** Plain shots burst on it; only critical ones harm it. */
  critDmgOnly: optional(bool, false),
  shakeOnHurt: optional(bool, true),
  shakeOnHurtBig: optional(bool, false),
  /** Others that light up with it. */
  enemyToTint: optional(joined(",", text), []),

  // How it flies.
  speed: optional(float, 0),
  /** Several values, here and in the next three, follow each other. */
  velocityX: numbers(0),
  velocityY: numbers(0),
  /** Seconds. */
  velocityTimer: numbers(0),
  /** Part of the way to its next velocity that it comes in each step. */
  velocityLerp: numbers(0.01),
  /** Turns back at the edges of the screen, this part of its size before them. */
  moveInScreen: optional(bool, false),
  moveInScreenLeftLimit: optional(float, 0.05),
  moveInScreenRightLimit: optional(float, 0.05),
  moveInScreenTopLimit: optional(float, 0.05),
  moveInScreenBottomLimit: optional(float, 0.05),
  /** Rushes at the player when it comes into view. */
  dashPlayer: optional(bool, false),
  /** Looks at the player. */
  targetPlayer: optional(bool, false),
  dontRotateWithParentBone: optional(bool, false),
  ignoreParentBoneScale: optional(bool, false),
  lockX: exactlyTrue,
  lockY: exactlyTrue,
  moveWithPlayer: optional(float, null),

  // How it aims.
  /** Bones with "targetBone" in their names point at the player. */
  rotateTargetBone: optional(bool, false),
  /** One for all, or "bone-0.1,otherBone-0.2". */
  rotateTargetBoneLerp: optional(text, "0.01"),
  fixedTargetBoneRotation: optional(float, 0),
  /** A ray shows where it aims. */
  isSniper: optional(bool, false),

  // How it is announced.
  showWarningIndicator: optional(bool, false),
  WarningLoopCount: optional(float, null),
  /** Its wave shows a line where it will come. */
  showWarningLine: optional(bool, false),

  // What it plays.
  animToSet: optional(text, "default"),
  nextAnim: optional(joined("|", nextAnimation), []),
  hurtAnim: optional(joined("|", hurtAnimation), []),
  /** Seconds from one animation to the next: "all,0.2", or "idle,run,0.3|run,idle,0.1". */
  mixing: optional(text, null),
  vfxBoundsMultiplier: optional(float, 1),
  /** "bone1-bone2,trail": ribbons that it draws behind it. */
  trailEffect: optional(text, null),

  // How it ends.
  /** One of these; "-1" for none. */
  dieAnimation: optional(joined(",", text), ["die"]),
  dieVFXType: optional(text, null),
  resetRotationOnDie: optional(bool, false),
  removeBulletSpawnerOnDie: optional(bool, true),
  /** Fires once, from where the enemy was. */
  dieBulletSpawnerToActivate: optional(text, "null"),
  killAllEnemiesOnDie: optional(bool, false),
  enemyDestroyRadius: optional(float, 1200),

  // For members of a wave.
  spawnlocations: optional(text, null),
  order_in_wave: optional(float, 0),
});

export type CustomAnimSettings = ReturnType<typeof customAnimSettings.read>;
