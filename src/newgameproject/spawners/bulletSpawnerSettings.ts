import { bool, exactlyTrue, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { shotName } from "../bullets/shotNames.ts";
import { MultiValueList, SingleFloat, valueList } from "./MultiValueList.ts";

const NONE = "null";

/** Multiplies the speed of the shots that are in the air by then. */
export interface SpeedChange {
  readonly seconds: number;
  readonly factor: number;
}

/** "1-0.5,1-2": after a second half as fast; from then on, the seconds of all changes so far count together. */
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

/** "0.5-cluster": this spawner fires from each of our shots, so many seconds later. */
const chainedSpawner: Shape<{ readonly seconds: number; readonly name: string } | null> = (value, place) => {
  const [seconds, name = ""] = joined("-", text, 2)(value, place);
  return name === NONE ? null : { seconds: float(seconds, place), name };
};

/** What a map may set of a spawner, and the file that all spawners share. */
export const bulletSpawnerSettings = new Settings({
  /** Seconds between two volleys. */
  spawnInterval: optional(float, 1),
  simultaneousBullets: optional(integer, 1),
  /** The volley that reaches it is the last one. */
  maxNoOfBullets: optional(integer, -1),
  removeOnFinish: optional(bool, false),
  /** Fires from the start of the level on. */
  activate: optional(bool, false),
  addSelfRotationToAngleRange: optional(bool, false),
  targetPlayer: optional(bool, false),
  bulletSpeedRange: optional(valueList, new MultiValueList([new SingleFloat(5)])),
  /** Degrees in each step. */
  angularVelocity: optional(float, 0),
  offsetXNoOfBullets: optional(integer, 1),
  offsetXGap: optional(float, 0),
  offsetXDirectionChange: optional(text, "normal"),
  playerBullets: optional(bool, false),
  /** Leaves out the shots that nobody could answer any more. */
  isMerciful: optional(bool, false),

  // The shots.
  /** Their kind. Those that aren't custom bring a look of their own. */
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
  /** The ribbon behind each shot in place of its look's own: "root,trail12,9,8" is a picture, half its width, its points. */
  trailEffect: optional(text, null),
  critDmgOnlyAnimation: optional(text, "energyBall10"),
  critDmgOnlyProbability: optional(float, 0),
  /** The effect of shots that have none of their own. Maps spell it so. */
  defaultTmpactVFX: optional(text, null),
  critDmgOnlyImpactVFX: optional(text, "impact23"),
  impactCamShakeAnim: optional(joined(",", text), []),
  soundPath: optional(text, null),
  bulletSpawnerToActivate: optional(chainedSpawner, null),
  changeSpeed: optional(speedChanges, []),

  // How it hangs on others.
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
  /** The picture of its bolts. */
  lightningAnim: optional(text, "thunder"),
  /** Seconds for which a bolt is seen. */
  lightningBoltTime: optional(float, 0.2),
  /** Seconds from one bolt to the next. */
  nextBoltTime: optional(float, 0.2),
  maxBounces: optional(integer, 5),
});

/** What each spawner has for itself. */
export const singleSpawnerSettings = new Settings({
  /** Degrees, anticlockwise from the right. Without it, shots fly where the spawner looks. */
  angleRange: optional(valueList, null),
  /** Each volley goes to all sides. */
  omnidirectionalShoot: exactlyTrue,
  followCamera: optional(bool, false),
  /** Along its path. */
  speed: optional(float, 2),
  /** The group of a player's gun. */
  namespace: optional(text, ""),
});

export type SpawnerSettings = ReturnType<typeof bulletSpawnerSettings.read>;
export type SingleSpawnerSettings = ReturnType<typeof singleSpawnerSettings.read>;
