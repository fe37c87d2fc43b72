import type { Entity } from "../../entity/Entity.ts";
import { Utility } from "../../Utility.ts";
import { type ValueKey, ValueTimeLine } from "./ValueTimeLine.ts";

/**
 * Changes the size of an actor. A negative width shows its other side. On a curve, a picture grows thin and turns over
 * like a card. Everything else turns round at once.
 */
export class ScaleCinematicTimeLine extends ValueTimeLine {
  protected override readFromEntity(actor: Entity, values: number[]): void {
    values[0] = actor.scaleX;
    values[1] = actor.scaleY;
  }

  /** Toys never turn on a curve, because they have a left and a right side, but nothing to show in between. */
  protected override isCurve(actor: Entity, previousKey: ValueKey, nextKey: ValueKey): boolean {
    const turns = (previousKey.values[0] ?? 1) * (nextKey.values[0] ?? 1) < 0;
    return super.isCurve(actor, previousKey, nextKey) && !(turns && actor.gameObject);
  }

  protected override glide(from: number, to: number, part: number): number {
    const size = Utility.lerp(Math.abs(from), Math.abs(to), part);
    return to < 0 ? -size : size;
  }

  protected override applyToEntity(actor: Entity, values: readonly number[]): void {
    const width = values[0] ?? 1;
    const height = values[1] ?? 1;
    actor.setScaleXY(Math.abs(width), actor.gameObject ? Math.abs(height) : height);
    actor.setDrawScale(width < 0 ? -1 : 1);
  }
}
