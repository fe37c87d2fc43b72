import type { Entity } from "../../entity/Entity.ts";
import { ValueTimeLine } from "./ValueTimeLine.ts";

/** Sizes an actor: width, height, and the side that it looks to. It turns round at once, not by growing thin. */
export class ScaleCinematicTimeLine extends ValueTimeLine {
  protected override readFromEntity(actor: Entity, values: number[]): void {
    values[0] = Math.abs(actor.scaleX);
    values[1] = Math.abs(actor.scaleY);
  }

  protected override applyToEntity(actor: Entity, values: readonly number[], ahead: readonly number[]): void {
    actor.setScaleXY(Math.abs(values[0] ?? 1), Math.abs(values[1] ?? 1));
    actor.setDrawScale(ahead[2] ?? 1);
  }
}
