import type { Skeleton } from "../Skeleton.ts";
import { CurveTimeline } from "./CurveTimeline.ts";
import { Timeline } from "./Timeline.ts";
import { MixBlend, type TimelinePass } from "./TimelinePass.ts";

/** Changes the numbers of a constraint. */
abstract class ConstraintTimeline extends Timeline {
  constructor(
    kind: number,
    readonly constraintIndex: number,
    frameCount: number,
    entries: number,
  ) {
    super((kind << 24) + constraintIndex, new CurveTimeline(frameCount, entries));
  }

  /** Returns false if there is nothing to do. Before the first key, `mixed` uses the numbers at rest. */
  protected sample(pass: TimelinePass): boolean {
    if (!this.keys.hasBegun(pass)) return pass.leadsToRest();
    this.keys.sample(pass);
    return true;
  }

  /** Returns the new value for a number that is now `current` and whose key is one of the pass's values. */
  protected mixed(current: number, atRest: number, value: number, pass: TimelinePass): number {
    const keyed = this.keys.hasBegun(pass) ? pass.values[value]! : atRest;
    return current * pass.currentWeight + atRest * pass.restWeight + keyed * pass.alpha;
  }
}

/** Mix, softness, bend direction, compress (1 or 0) and stretch (1 or 0) of an IK constraint. */
export class IkConstraintTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(9, constraintIndex, frameCount, 6);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.ikConstraints[this.constraintIndex];
    if (!constraint?.active || !this.sample(pass)) return;
    const { data } = constraint;
    constraint.mix = this.mixed(constraint.mix, data.mix, 0, pass);
    constraint.softness = this.mixed(constraint.softness, data.softness, 1, pass);
    const hasBegun = this.keys.hasBegun(pass);
    if (!hasBegun || (pass.out && pass.blend === MixBlend.setup)) {
      constraint.bendDirection = data.bendDirection;
      constraint.compress = data.compress;
      constraint.stretch = data.stretch;
    } else if (!pass.out) {
      // These settings can't blend, so they change when their key is reached.
      const key = this.keys.find(pass);
      constraint.bendDirection = this.keys.getValue(key, 2);
      constraint.compress = this.keys.getValue(key, 3) !== 0;
      constraint.stretch = this.keys.getValue(key, 4) !== 0;
    }
  }
}

/** Rotate, translate, scale and shear mix of a transform constraint. */
export class TransformConstraintTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(10, constraintIndex, frameCount, 5);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.transformConstraints[this.constraintIndex];
    if (!constraint?.active || !this.sample(pass)) return;
    const { data } = constraint;
    constraint.rotateMix = this.mixed(constraint.rotateMix, data.rotateMix, 0, pass);
    constraint.translateMix = this.mixed(constraint.translateMix, data.translateMix, 1, pass);
    constraint.scaleMix = this.mixed(constraint.scaleMix, data.scaleMix, 2, pass);
    constraint.shearMix = this.mixed(constraint.shearMix, data.shearMix, 3, pass);
  }
}

/** Changes where along its path a path constraint begins. */
export class PathConstraintPositionTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(11, constraintIndex, frameCount, 2);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.pathConstraints[this.constraintIndex];
    if (!constraint?.active || !this.sample(pass)) return;
    constraint.position = this.mixed(constraint.position, constraint.data.position, 0, pass);
  }
}

/** Changes how far apart a path constraint places its bones. */
export class PathConstraintSpacingTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(12, constraintIndex, frameCount, 2);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.pathConstraints[this.constraintIndex];
    if (!constraint?.active || !this.sample(pass)) return;
    constraint.spacing = this.mixed(constraint.spacing, constraint.data.spacing, 0, pass);
  }
}

/** Rotate and translate mix of a path constraint. */
export class PathConstraintMixTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(13, constraintIndex, frameCount, 3);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.pathConstraints[this.constraintIndex];
    if (!constraint?.active || !this.sample(pass)) return;
    const { data } = constraint;
    constraint.rotateMix = this.mixed(constraint.rotateMix, data.rotateMix, 0, pass);
    constraint.translateMix = this.mixed(constraint.translateMix, data.translateMix, 1, pass);
  }
}
