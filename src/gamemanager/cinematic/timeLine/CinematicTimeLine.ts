import type { Entity } from "../../entity/Entity.ts";
import type { CinematicEventListener } from "../../entity/EntityWorld.ts";

/** What a timeline knows of one moment. */
export interface KeyFrame {
  readonly frame: number;
}

/** What happens to one property of an actor in the course of a cinematic. Time is counted in frames of 1/60 s. */
export abstract class CinematicTimeLine implements CinematicEventListener {
  /** The frame of the last key. */
  abstract readonly lastFrame: number;

  /** A pass begins. */
  restart(_actor: Entity): void {}

  /** The cinematic has got from one time to another; backwards when the second one is the smaller. */
  abstract advance(actor: Entity, from: number, to: number): void;

  cinematicEnded(_actor: Entity): void {}
}
