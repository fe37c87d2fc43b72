/*
 * Animates the numbers of IK, transform and path constraints. The keys lie one after another in
 * `frames`, each a time followed by its values. To apply a timeline, the key for the pass is
 * sought first, then its values are read between that key and the next and mixed into the live
 * constraint. The constraint's `data` is only read: it gives the values at rest, which also stand
 * in for keyed ones before the first key.
 */
import type { Skeleton } from "./Skeleton.ts";
import { CurveTimeline, leadsIn, MixBlend, mix, type TimelinePass } from "./Timeline.ts";

/** Keys of a constraint's numbers. */
abstract class ConstraintTimeline extends CurveTimeline {
  constructor(
    kind: number,
    readonly constraintIndex: number,
    frameCount: number,
    entries: number,
  ) {
    // The kind sits above the low 24 bits, so equal indexes of different kinds give different
    // numbers: kind 9 and index 2 make 150994946. An index has to stay below 16777216, or it would
    // run into the kind.
    super((kind << 24) + constraintIndex, frameCount, entries);
  }

  /**
   * Takes one value fewer than `entries`, since the time fills the first place. A further value
   * would overwrite the next key's time. With 6 entries, key 2 begins at place 12.
   */
  setFrame(key: number, time: number, ...values: number[]): void {
    this.frames.set([time, ...values], key * this.entries);
  }

  /**
   * `at` is a place in `frames`, not the number of a key. The same value of the next key lies
   * `entries` places on: from 0.2 to 0.6 at a percent of 0.25 gives 0.3.
   */
  protected read(at: number, pass: TimelinePass): number {
    const value = this.frames[at] as number;
    // Returns before the next key is touched, because the last key has none after it.
    if (pass.percent === 0) return value;
    return value + ((this.frames[at + this.entries] as number) - value) * pass.percent;
  }
}

/** Mix, softness, bend direction, compress (1 or 0) and stretch (1 or 0) of an IK constraint. */
export class IkConstraintTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(9, constraintIndex, frameCount, 6);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.ikConstraints[this.constraintIndex];
    if (!constraint?.active) return;
    const { data } = constraint;
    const key = this.seek(pass);
    // A negative key means that the pass lies before the first key. Unless the pass leads in, the
    // constraint keeps what it has.
    if (key < 0 && !leadsIn(pass)) return;
    const keyedMix = key < 0 ? data.mix : this.read(key + 1, pass);
    const keyedSoftness = key < 0 ? data.softness : this.read(key + 2, pass);
    constraint.mix = mix(constraint.mix, data.mix, keyedMix, pass);
    constraint.softness = mix(constraint.softness, data.softness, keyedSoftness, pass);
    // These three cannot be mixed, so they change at once, whatever the alpha. A pass that goes
    // out returns them to rest only with the setup blend; with the others it leaves them alone.
    if (key < 0 || (pass.out && pass.blend === MixBlend.setup)) {
      constraint.bendDirection = data.bendDirection;
      constraint.compress = data.compress;
      constraint.stretch = data.stretch;
    } else if (!pass.out) {
      // Taken from the key itself and held until the next, without regard to `percent`.
      constraint.bendDirection = this.frames[key + 3] as number;
      constraint.compress = this.frames[key + 4] !== 0;
      constraint.stretch = this.frames[key + 5] !== 0;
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
    if (!constraint?.active) return;
    const { rotateMix, translateMix, scaleMix, shearMix } = constraint.data;
    const key = this.seek(pass);
    if (key < 0 && !leadsIn(pass)) return;
    // Keyed mixes replace those at rest and are not added to them, unlike the offsets in a bone's
    // keys.
    const rotate = key < 0 ? rotateMix : this.read(key + 1, pass);
    const translate = key < 0 ? translateMix : this.read(key + 2, pass);
    const scale = key < 0 ? scaleMix : this.read(key + 3, pass);
    const shear = key < 0 ? shearMix : this.read(key + 4, pass);
    constraint.rotateMix = mix(constraint.rotateMix, rotateMix, rotate, pass);
    constraint.translateMix = mix(constraint.translateMix, translateMix, translate, pass);
    constraint.scaleMix = mix(constraint.scaleMix, scaleMix, scale, pass);
    constraint.shearMix = mix(constraint.shearMix, shearMix, shear, pass);
  }
}

/** Where along its path a path constraint begins. */
export class PathConstraintPositionTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(11, constraintIndex, frameCount, 2);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.pathConstraints[this.constraintIndex];
    if (!constraint?.active) return;
    const { position } = constraint.data;
    const key = this.seek(pass);
    if (key < 0 && !leadsIn(pass)) return;
    // Before the first key the target is the position at rest, so a pass that leads in mixes
    // towards that.
    const keyed = key < 0 ? position : this.read(key + 1, pass);
    constraint.position = mix(constraint.position, position, keyed, pass);
  }
}

/** How far apart a path constraint puts its bones. */
export class PathConstraintSpacingTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(12, constraintIndex, frameCount, 2);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.pathConstraints[this.constraintIndex];
    if (!constraint?.active) return;
    const { spacing } = constraint.data;
    const key = this.seek(pass);
    if (key < 0 && !leadsIn(pass)) return;
    const keyed = key < 0 ? spacing : this.read(key + 1, pass);
    constraint.spacing = mix(constraint.spacing, spacing, keyed, pass);
  }
}

/** Rotate and translate mix of a path constraint. */
export class PathConstraintMixTimeline extends ConstraintTimeline {
  constructor(constraintIndex: number, frameCount: number) {
    super(13, constraintIndex, frameCount, 3);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const constraint = skeleton.pathConstraints[this.constraintIndex];
    if (!constraint?.active) return;
    const { rotateMix, translateMix } = constraint.data;
    const key = this.seek(pass);
    if (key < 0 && !leadsIn(pass)) return;
    const rotate = key < 0 ? rotateMix : this.read(key + 1, pass);
    const translate = key < 0 ? translateMix : this.read(key + 2, pass);
    constraint.rotateMix = mix(constraint.rotateMix, rotateMix, rotate, pass);
    constraint.translateMix = mix(constraint.translateMix, translateMix, translate, pass);
  }
}
