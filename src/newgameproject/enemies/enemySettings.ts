import { bool, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { rideName } from "../player/rides/rideNames.ts";

/** "60-gate": the switch goes on when no more than so many hit points are left. */
export interface HpSwitch {
  readonly hp: number;
  readonly name: string;
}

export const hpSwitch: Shape<HpSwitch> = (value, place) => {
  const [hp, name = ""] = joined("-", text, 2)(value, place);
  return { hp: float(hp, place), name };
};

/** What a map may set of every enemy. */
export const enemySettings = new Settings({
  /** Its shots go with it. */
  killBulletsOnDie: optional(bool, false),
  /** The player wins with it. */
  playerDanceOnDie: optional(bool, false),
  /** Beaten, it is a ride that waits for the player; 1 looks to the right, -1 to the left. */
  playerRide: optional(integer, null),
  /** Which one. */
  ride: optional(rideName, "helicopter"),
  /** "jump" or "roll": it leaps into the level, and goes its own ways once it stands on the ground. */
  entryState: optional(text, "---"),
  jumpSpeed: optional(float, 4),
  jumpHeight: optional(float, 10),
  gravity: optional(float, 0.5),
  /** Looks where its path leads. */
  applyRotation: optional(bool, false),
  removeFromWaveOnDie: optional(bool, true),
  /** Seconds that a time trial gains for each hit point. */
  timeConversionMultiplier: optional(float, 0),
  /** The highest first. */
  hpSwitchToActivate: optional(joined(",", hpSwitch), []),
  /** Stays as long as this object is there. */
  showTutorial: optional(text, null),
  parentWave: optional(text, null),

  // Where it sees the player.
  /** So far, from `rangeCenterOffset` behind it. */
  range: optional(float, 0),
  rangeCenterOffset: optional(float, 100),
  /** Degrees up and down from straight ahead. */
  rangeAngle: optional(float, 45),
  /** Degrees between the highest and the lowest shot; null for all that it sees. */
  rangeShootAngle: optional(float, null),

  // Where it comes from.
  isRandomSpawn: optional(bool, false),
  spawnLeft: optional(bool, false),
  spawnRight: optional(bool, false),
  spawnWithParachute: optional(bool, false),

  // What comes to the player's aid while it lives.
  powerUpList: optional(joined(",", text), null),
  /** Seconds. */
  powerUpInterval: optional(float, 15),
  /** Parts of the screen's width between which it falls; without them it flies in from the side. */
  powerUpRangeX: optional(joined("-", float, 2), null),
  powerUpFlySpeed: optional(float, 5),
  moveInScreen: optional(bool, false),
});

export type EnemySettings = ReturnType<typeof enemySettings.read>;
