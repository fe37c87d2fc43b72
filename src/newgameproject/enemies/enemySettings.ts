import { bool, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { rideName } from "../player/rides/rideNames.ts";

/** "60-gate" switches "gate" on when no more than 60 hit points are left. */
export interface HpSwitch {
  readonly hp: number;
  readonly name: string;
}

export const hpSwitch: Shape<HpSwitch> = (value, place) => {
  const [hp, name = ""] = joined("-", text, 2)(value, place);
  return { hp: float(hp, place), name };
};

/** Settings of all enemies, which a map may change. */
export const enemySettings = new Settings({
  /** True if its shots vanish when it is beaten. */
  killBulletsOnDie: optional(bool, false),
  /** True if the player wins when it is beaten. */
  playerDanceOnDie: optional(bool, false),
  /** Set if the beaten enemy becomes a ride for the player: 1 looks to the right, -1 to the left. */
  playerRide: optional(integer, null),
  /** The kind of this ride. */
  ride: optional(rideName, "helicopter"),
  /** "jump" or "roll" lets it leap into the level. It begins to move by itself once it has landed. */
  entryState: optional(text, "---"),
  jumpSpeed: optional(float, 4),
  jumpHeight: optional(float, 10),
  gravity: optional(float, 0.5),
  /** True if it turns to where its path leads. */
  applyRotation: optional(bool, false),
  removeFromWaveOnDie: optional(bool, true),
  /** How many seconds a time trial gains for each hit point. */
  timeConversionMultiplier: optional(float, 0),
  /** Sorted by hit points, the highest first. */
  hpSwitchToActivate: optional(joined(",", hpSwitch), []),
  /**
   * The name of the lesson for the ride that the enemy becomes. An enemy with a lesson stays even if it has flown past.
   */
  showTutorial: optional(text, null),
  parentWave: optional(text, null),

  // Sight.
  /** How far it sees, starting `rangeCenterOffset` behind it. */
  range: optional(float, 0),
  rangeCenterOffset: optional(float, 100),
  /** In degrees up and down from straight ahead. */
  rangeAngle: optional(float, 45),
  /** Degrees between the highest and the lowest shot. Null lets it fire at everything that it sees. */
  rangeShootAngle: optional(float, null),

  // Arrival.
  isRandomSpawn: optional(bool, false),
  spawnLeft: optional(bool, false),
  spawnRight: optional(bool, false),
  spawnWithParachute: optional(bool, false),

  // Power-ups that come for the player while the enemy lives.
  powerUpList: optional(joined(",", text), null),
  /** In seconds. */
  powerUpInterval: optional(float, 15),
  /** The part of the screen's width in which they fall. Without it, they fly in from the side. */
  powerUpRangeX: optional(joined("-", float, 2), null),
  powerUpFlySpeed: optional(float, 5),
  moveInScreen: optional(bool, false),
});

export type EnemySettings = ReturnType<typeof enemySettings.read>;
