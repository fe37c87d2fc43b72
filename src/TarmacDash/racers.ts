import type { Point } from "../gamemanager/geometry/Point.ts";
import type { ControllerListener } from "../gamemanager/KeyboardController.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import type { PowerUpData } from "./gameobjects/PowerUpData.ts";
import type { RaceTally } from "./level/Objective.ts";
import type { RoadThing } from "./road/RoadThing.ts";

// Karts are made of much that lies on the road or is shown over it, and all that knows them only as this.

/** A kart, whoever drives it. */
export interface Racer extends RoadThing {
  /** 1 leads the race. */
  place: number;
  heldItem: PowerUpData | null;
  /** A new item can be used a moment after it was received. */
  itemReady: boolean;
  /** Blinks after a hit. */
  readonly isHit: boolean;
  /** Road units driven, counted from the start line. */
  readonly distance: number;
  /** Above the road; 0 on the ground. */
  readonly height: number;
  /** Where the kart stands on the screen. */
  readonly screenPoint: Readonly<Point>;
}

/** The player in his kart. */
export interface Player extends Racer, RaceTally, ControllerListener {
  readonly place: number;
  /** Steps since the start. */
  readonly steps: number;
  /** Draws coins near. */
  readonly magnet: boolean;
  /** The rival that projectiles are aimed at. */
  readonly shootTarget: Racer | null;
  readonly isBoosting: boolean;
  startBoost(): void;
  extendBoost(): void;
  /** From 1 to 0. */
  boostRemaining(): number;
  /** An item of the player has hit a rival. */
  rewardTakedown(): void;
  paintOnRoad(batch: Batch): void;
}
