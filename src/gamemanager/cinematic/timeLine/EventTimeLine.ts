/*
 * Compares the frame of each key with the step just made, and hands those that are due to the
 * subclass in list order.
 */
import type { Entity } from "../../entity/Entity.ts";
import { CinematicTimeLine, type KeyFrame } from "./CinematicTimeLine.ts";

/** A timeline whose keys each do something once, when the cinematic passes them forwards. */
export abstract class EventTimeLine<Key extends KeyFrame> extends CinematicTimeLine {
  override readonly lastFrame: number;

  constructor(private readonly keys: readonly Key[]) {
    super();
    this.lastFrame = Math.max(...keys.map((key) => key.frame));
  }

  protected abstract applyToEntity(actor: Entity, key: Key): void;

  override advance(actor: Entity, from: number, to: number): void {
    for (let index = 0; index < this.keys.length; index++) {
      const key = this.keys[index]!;
      // The start is excluded and the end included, so adjoining steps don't run a key twice: from
      // 3 to 5, keys 4 and 5 run. Backwards, nothing fits.
      if (from < key.frame && key.frame <= to) this.applyToEntity(actor, key);
    }
  }
}
