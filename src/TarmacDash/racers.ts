import type { Point } from "../gamemanager/geometry/Point.ts";
import type { ControllerListener } from "../gamemanager/KeyboardController.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import type { PowerUpData } from "./gameobjects/PowerUpData.ts";
import type { RaceTally } from "./level/Objective.ts";
import type { RoadThing } from "./road/RoadThing.ts";

// Karts import much of what is on the road or in the HUD. These interfaces let that code work with karts without
// importing them.

/** A kart, driven by the player or by the game. */
export interface Racer extends RoadThing {
  /** The kart's place in the race. 1 is the leader. */
  place: number;
  heldItem: PowerUpData | null;
  /** False for a moment after the kart has received an item. */
  itemReady: boolean;
  /** True while the kart blinks after a hit. */
  readonly isHit: boolean;
  /** How far the kart has driven, in road units from the start line. */
  readonly distance: number;
  /** The height above the road. 0 is on the ground. */
  readonly height: number;
  /** The kart's place on the screen. */
  readonly screenPoint: Readonly<Point>;
}

/** The player in his kart. */
export interface Player extends Racer, RaceTally, ControllerListener {
  readonly place: number;
  /** The number of steps since the start. */
  readonly steps: number;
  /** True if the kart attracts coins. */
  readonly magnet: boolean;
  /** The rival at which shots are aimed. */
  readonly shootTarget: Racer | null;
  readonly isBoosting: boolean;
  startBoost(): void;
  extendBoost(): void;
  /** The part of the boost that is left, from 1 to 0. */
  boostRemaining(): number;
  /** Runs when an item of the player has hit a rival. */
  rewardTakedown(): void;
  paintOnRoad(batch: Batch): void;
}
