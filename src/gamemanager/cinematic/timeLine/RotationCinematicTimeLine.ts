/*
 * Lets ValueTimeLine blend an actor's rotation as a plain number, beginning with the one it has
 * when the pass starts.
 */
import type { Entity } from "../../entity/Entity.ts";
import { ValueTimeLine } from "./ValueTimeLine.ts";

/** Turns an actor. */
export class RotationCinematicTimeLine extends ValueTimeLine {
  protected override readFromEntity(actor: Entity, values: number[]): void {
    values[0] = actor.rotation;
  }

  protected override applyToEntity(actor: Entity, values: readonly number[]): void {
    actor.rotation = values[0] ?? 0;
  }
}
