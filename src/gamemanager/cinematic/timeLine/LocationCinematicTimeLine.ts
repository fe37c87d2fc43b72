import type { Entity } from "../../entity/Entity.ts";
import { ValueTimeLine } from "./ValueTimeLine.ts";

/** Moves an actor. Its depth also decides what it is drawn in front of. */
export class LocationCinematicTimeLine extends ValueTimeLine {
  protected override readFromEntity({ position }: Entity, values: number[]): void {
    values[0] = position.x;
    values[1] = position.y;
    values[2] = position.z;
  }

  protected override applyToEntity(actor: Entity, values: readonly number[]): void {
    const z = values[2] ?? 0;
    if (z !== actor.position.z) actor.drawOrder = z;
    actor.position.setXYZ(values[0] ?? 0, values[1] ?? 0, z);
  }
}
