import type { Entity } from "../../entity/Entity.ts";
import { ValueTimeLine } from "./ValueTimeLine.ts";

/** Moves an actor. Its depth also says what it is drawn in front of. */
export class LocationCinematicTimeLine extends ValueTimeLine {
  protected override readFromEntity({ position }: Entity, values: number[]): void {
    values[0] = position.x;
    values[1] = position.y;
    values[2] = position.z;
  }

  protected override applyToEntity(actor: Entity, [x = 0, y = 0, z = 0]: readonly number[]): void {
    if (z !== actor.position.z) actor.drawOrder = z;
    actor.position.setXYZ(x, y, z);
  }
}
