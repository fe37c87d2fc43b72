import type { Entity } from "../../entity/Entity.ts";
import { Utility } from "../../Utility.ts";
import { CinematicTimeLine, type KeyFrame } from "./CinematicTimeLine.ts";

/** The frame at which a pass begins, one before the first. */
export const BEFORE_START = -1;

/**
 * The heights of the two handles that bend a curve at a key: on the side of the previous key, and on that of the next.
 */
type Handles = readonly [left: number, right: number];

export interface ValueKey extends KeyFrame {
  readonly values: readonly number[];
  /** How the values get from this key to the next one. */
  readonly interpolation: "linear" | "step" | "bezier";
  /** One pair for each value that follows a curve. A value without one stays as it is until the next key. */
  readonly bezierHandles?: readonly (Handles | null)[];
}

/** A timeline that moves numbers of an actor from key to key. */
export abstract class ValueTimeLine extends CinematicTimeLine {
  override readonly lastFrame: number;
  /** Index of the last key that was passed, or -1 before the first. */
  private passed = -1;
  /** The actor's values when the pass began. From there they move to the first key. */
  private readonly start: number[] = [];
  private readonly values: number[] = [];

  /** The keys must be in the order of their frames. */
  constructor(protected readonly keys: readonly ValueKey[]) {
    super();
    this.lastFrame = keys.at(-1)?.frame ?? 0;
  }

  protected abstract readFromEntity(actor: Entity, values: number[]): void;
  protected abstract applyToEntity(actor: Entity, values: readonly number[]): void;

  override restart(actor: Entity): void {
    this.passed = -1;
    this.readFromEntity(actor, this.start);
  }

  override advance(actor: Entity, from: number, to: number): void {
    const hasPassed = this.advanceKey(to);
    const previousKey = this.keys[this.passed];
    const nextKey = this.keys[this.passed + 1];
    if (!nextKey || previousKey?.interpolation === "step") {
      // After a step, the actor may move by itself until the next one.
      if (hasPassed && previousKey) this.applyToEntity(actor, previousKey.values);
      return;
    }
    if (!previousKey && to < from) return;
    const startFrame = previousKey?.frame ?? BEFORE_START;
    const part = (to - startFrame) / (nextKey.frame - startFrame);
    const isCurve = previousKey !== undefined && this.isCurve(actor, previousKey, nextKey);
    for (let index = 0; index < nextKey.values.length; index++) {
      this.values[index] = isCurve
        ? followCurve(previousKey, nextKey, index, part)
        : this.glide((previousKey?.values ?? this.start)[index] ?? 0, nextKey.values[index] ?? 0, part);
    }
    this.applyToEntity(actor, this.values);
  }

  protected isCurve(_actor: Entity, previousKey: ValueKey, _nextKey: ValueKey): boolean {
    return previousKey.interpolation === "bezier";
  }

  /** Returns the value between two keys, at this part of the way. */
  protected glide(from: number, to: number, part: number): number {
    return Utility.lerp(from, to, part);
  }

  private advanceKey(to: number): boolean {
    const { passed } = this;
    while (this.getFrame(this.passed + 1) <= to) this.passed++;
    while (this.passed >= 0 && this.getFrame(this.passed) > to) this.passed--;
    return this.passed !== passed;
  }

  private getFrame(index: number): number {
    return this.keys[index]?.frame ?? Number.POSITIVE_INFINITY;
  }
}

function followCurve(previousKey: ValueKey, nextKey: ValueKey, index: number, part: number): number {
  const from = previousKey.values[index] ?? 0;
  const to = nextKey.values[index] ?? 0;
  const curve = previousKey.bezierHandles?.[index];
  return curve ? cubicBezier(part, from, curve[1], nextKey.bezierHandles?.[index]?.[0] ?? to, to) : from;
}

function cubicBezier(t: number, p0: number, p1: number, p2: number, p3: number): number {
  const s = 1 - t;
  return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
}
