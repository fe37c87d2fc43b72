import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const boosterSettings = new Settings({
  AirStrikeVelocityY: optional(float, 10),
  MagnetTimer: optional(float, 10),
  /** The part of the way to the player that coins fly in each step. */
  CoinLerpX: optional(float, 0.05),
  CoinLerpY: optional(float, 0.05),
  LaserTimer: optional(float, 10),
  LaserDamage: optional(float, 4),
  ShieldTimer: optional(float, 10),
  DroneTimer: optional(float, 10),
  MovementLerpX: optional(float, 0.2),
  MovementLerpY: optional(float, 0.2),
  /** The place of the first drone, which flies to the right of the player. */
  LeftOffsetX: optional(float, 120),
  LeftOffsetY: optional(float, 0),
  RightOffsetX: optional(float, -120),
  RightOffsetY: optional(float, 0),
});

export const getBoosterSettings = () => boosterSettings.read("Booster.csv", SharedAssets.boosterAttributes);
