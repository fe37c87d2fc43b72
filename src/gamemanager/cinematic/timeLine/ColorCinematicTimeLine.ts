/*
 * Gives ValueTimeLine the four channels of an actor's tint as a list in the order r, g, b, a, and
 * writes the blended list back. A missing channel becomes 1.
 */
import type { Entity } from "../../entity/Entity.ts";
import { ValueTimeLine } from "./ValueTimeLine.ts";

/** Tints an actor. */
export class ColorCinematicTimeLine extends ValueTimeLine {
  protected override readFromEntity({ tintColor }: Entity, values: number[]): void {
    values[0] = tintColor.r;
    values[1] = tintColor.g;
    values[2] = tintColor.b;
    values[3] = tintColor.a;
  }

  protected override applyToEntity({ tintColor }: Entity, values: readonly number[]): void {
    tintColor.set(values[0] ?? 1, values[1] ?? 1, values[2] ?? 1, values[3] ?? 1);
  }
}
