import type { Entity } from "../../entity/Entity.ts";
import type { CinematicEventListener } from "../../entity/EntityWorld.ts";

/** One entry of a timeline, for one frame. */
export interface KeyFrame {
  readonly frame: number;
}

/** Changes one property of an actor in the course of a cinematic. Time is counted in frames of 1/60 s. */
export abstract class CinematicTimeLine implements CinematicEventListener {
  /** The frame of the last key. */
  abstract readonly lastFrame: number;

  /** Called when a pass begins. */
  restart(_actor: Entity): void {}

  /** Called when the cinematic has moved from one time to another. It runs backwards if the second one is smaller. */
  abstract advance(actor: Entity, from: number, to: number): void;

  cinematicEnded(_actor: Entity): void {}
}
