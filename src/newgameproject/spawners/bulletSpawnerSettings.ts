import { bool, exactlyTrue, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { shotName } from "../bullets/shotNames.ts";
import { MultiValueList, SingleFloat, valueList } from "./MultiValueList.ts";

const NONE = "null";

/** Multiplies the speed of all shots that are in the air at that time. */
export interface SpeedChange {
  readonly seconds: number;
  readonly factor: number;
}

/**
 * Reads "1-0.5,1-2": the first change halves the speed after one second. Each later change waits for the sum of all
 * seconds up to it, here two.
 */
const speedChanges: Shape<readonly SpeedChange[]> = (value, place) => {
  const changes = new Map<number, number>();
  let seconds = 0;
  for (const pair of joined(",", text)(value, place)) {
    const [wait, factor] = joined("-", text, 2)(pair, place);
    if (factor === NONE) continue;
    seconds += float(wait, place);
    changes.set(seconds, float(factor, place));
  }
  return [...changes].map(([time, factor]) => ({ seconds: time, factor }));
};

/** Reads "0.5-cluster": half a second after a volley, the spawner "cluster" fires from each of its shots. */
const chainedSpawner: Shape<{ readonly seconds: number; readonly name: string } | null> = (value, place) => {
  const [seconds, name = ""] = joined("-", text, 2)(value, place);
  return name === NONE ? null : { seconds: float(seconds, place), name };
};

/** Settings that a map can give to a spawner. The file that all spawners share gives the defaults. */
export const bulletSpawnerSettings = new Settings({
  /** Seconds between two volleys. */
  spawnInterval: optional(float, 1),
  simultaneousBullets: optional(integer, 1),
  /** The spawner stops after the volley that reaches this number of shots. -1 means no limit. */
  maxNoOfBullets: optional(integer, -1),
  removeOnFinish: optional(bool, false),
  /** Fires from the start of the level. */
  activate: optional(bool, false),
  addSelfRotationToAngleRange: optional(bool, false),
  targetPlayer: optional(bool, false),
  bulletSpeedRange: optional(valueList, new MultiValueList([new SingleFloat(5)])),
  /** How far the spawner turns in each step, in degrees. */
  angularVelocity: optional(float, 0),
  offsetXNoOfBullets: optional(integer, 1),
  offsetXGap: optional(float, 0),
  offsetXDirectionChange: optional(text, "normal"),
  playerBullets: optional(bool, false),
  /** Leaves out shots that the player couldn't dodge. */
  isMerciful: optional(bool, false),

  // The shots.
  /** The kind of the shots. All kinds but custom shots have a look of their own. */
  shot: optional(shotName, "CustomBullet"),
  bulletDamage: optional(float, 1),
  lifeTime: optional(float, -1),
  bulletHP: optional(float, 0.5),
  isChaser: optional(bool, false),
  chasingTimer: optional(float, 0),
  applyGravity: optional(bool, false),
  isBulletDestroyable: optional(bool, true),
  killBulletOnPlayerCollision: optional(bool, true),
  isAdditiveAnim: optional(bool, false),
  flipYBasedOnDirection: optional(bool, false),
  animation: optional(text, "energyBall3"),
  /**
   * Replaces the ribbon behind each shot: "root,trail12,9,8" names the bone, the picture, half the width and the number
   * of points.
   */
  trailEffect: optional(text, null),
  critDmgOnlyAnimation: optional(text, "energyBall10"),
  critDmgOnlyProbability: optional(float, 0),
  /**
   * The effect where a shot ends, if its animation has none of its own. The typing error is part of the name in maps.
   */
  defaultTmpactVFX: optional(text, null),
  critDmgOnlyImpactVFX: optional(text, "impact23"),
  impactCamShakeAnim: optional(joined(",", text), []),
  soundPath: optional(text, null),
  bulletSpawnerToActivate: optional(chainedSpawner, null),
  changeSpeed: optional(speedChanges, []),

  // How the spawner follows the entity and the bone that carry it.
  dontRotateWithParent: optional(bool, false),
  dontRotateWithParentBone: optional(bool, false),
  useWorldRotation: optional(bool, false),
  rotationBoneOffset: optional(integer, 0),
  forwardParentBoneToBullet: optional(bool, false),
  destroyBulletsOnDie: optional(bool, true),

  // Beams and lightning.
  spawnLaser: optional(bool, false),
  laserAnticipation: optional(text, "laser.png"),
  laserLenght: optional(integer, 800),
  spawnChainlightning: optional(bool, false),
  lightningImpact: optional(text, "impact_blue1"),
  /** The picture of the lightning's bolts. */
  lightningAnim: optional(text, "thunder"),
  /** How long a bolt is visible, in seconds. */
  lightningBoltTime: optional(float, 0.2),
  /** Seconds from one bolt to the next. */
  nextBoltTime: optional(float, 0.2),
  maxBounces: optional(integer, 5),
});

/** Settings that each spawner has for itself. */
export const singleSpawnerSettings = new Settings({
  /**
   * The angles of the shots in degrees, anticlockwise from the right. Without them, shots fly where the spawner points.
   */
  angleRange: optional(valueList, null),
  /** Each volley flies to all sides. */
  omnidirectionalShoot: exactlyTrue,
  /** The spawner keeps the place on the screen that it has when the level begins. */
  followCamera: optional(bool, false),
  /** How fast the spawner moves along its path. */
  speed: optional(float, 2),
  /** The player's gun to which this spawner belongs. Empty for all others. */
  namespace: optional(text, ""),
});

export type SpawnerSettings = ReturnType<typeof bulletSpawnerSettings.read>;
export type SingleSpawnerSettings = ReturnType<typeof singleSpawnerSettings.read>;
