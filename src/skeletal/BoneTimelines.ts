import { wrapDegrees } from "./SineTable.ts";
import type { Skeleton } from "./Skeleton.ts";
import { CurveTimeline, leadsIn, MixBlend, mix, type TimelinePass } from "./Timeline.ts";

abstract class BoneTimeline extends CurveTimeline {
  constructor(
    kind: number,
    readonly boneIndex: number,
    frameCount: number,
    entries: number,
  ) {
    super((kind << 24) + boneIndex, frameCount, entries);
  }

  override get leavesLastPose(): boolean {
    return true;
  }
}

/** Turns a bone. The angles are added to its rotation at rest and always take the shorter way. */
export class RotateTimeline extends BoneTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(0, boneIndex, frameCount, 2);
  }

  setFrame(key: number, time: number, degrees: number): void {
    this.frames[key * 2] = time;
    this.frames[key * 2 + 1] = degrees;
  }

  /** The keyed angle at the pass's time, which must not lie before the first key. */
  getAngle(key: number, pass: TimelinePass): number {
    const { frames } = this;
    const angle = frames[key + 1] as number;
    if (pass.percent === 0) return angle;
    return wrapDegrees(angle + wrapDegrees((frames[key + 3] as number) - angle) * pass.percent);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active) return;
    const { blend, alpha } = pass;
    const atRest = bone.data.rotation;
    const key = this.seek(pass);
    if (key < 0) {
      if (blend === MixBlend.setup) bone.rotation = atRest;
      else if (blend === MixBlend.first) bone.rotation += wrapDegrees(atRest - bone.rotation) * alpha;
      return;
    }
    const angle = this.getAngle(key, pass);
    if (blend === MixBlend.setup) bone.rotation = atRest + angle * alpha;
    else if (blend === MixBlend.add) bone.rotation += angle * alpha;
    else bone.rotation += wrapDegrees(atRest + angle - bone.rotation) * alpha;
  }

  /**
   * As `apply`, but a turn that began one way round goes on that way, even when the other has become shorter.
   * `turns` remembers from `index` on the turn so far and the last difference.
   */
  applyMixed(
    skeleton: Skeleton,
    pass: TimelinePass,
    turns: number[],
    index: number,
    firstFrame: boolean,
  ): void {
    if (firstFrame) turns[index] = 0;
    if (pass.alpha === 1) {
      this.apply(skeleton, pass);
      return;
    }
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active) return;
    const { blend } = pass;
    const atRest = bone.data.rotation;
    const key = this.seek(pass);
    if (key < 0 && blend !== MixBlend.first) {
      if (blend === MixBlend.setup) bone.rotation = atRest;
      return;
    }
    const from = blend === MixBlend.setup ? atRest : bone.rotation;
    const difference = wrapDegrees((key < 0 ? atRest : atRest + this.getAngle(key, pass)) - from);
    let turn = turns[index] as number;
    if (difference !== 0) {
      const forwards = difference > 0;
      const lastDifference = firstFrame ? difference : (turns[index + 1] as number);
      let goesForwards = turn >= 0;
      // Only a crossing near the target changes the direction; one on the far side is the way round growing longer.
      if (Math.sign(lastDifference) !== Math.sign(difference) && Math.abs(lastDifference) <= 90) {
        if (Math.abs(turn) > 180) turn += 360 * Math.sign(turn);
        goesForwards = forwards;
      }
      const rounds = turn - (turn % 360);
      if (goesForwards !== forwards) turn = difference + rounds + 360 * Math.sign(turn);
      else turn = difference + rounds;
      turns[index] = turn;
    }
    turns[index + 1] = difference;
    bone.rotation = wrapDegrees(from + turn * pass.alpha);
  }
}

/** Keys with an x and a y. */
abstract class PairTimeline extends BoneTimeline {
  constructor(kind: number, boneIndex: number, frameCount: number) {
    super(kind, boneIndex, frameCount, 3);
  }

  setFrame(key: number, time: number, x: number, y: number): void {
    this.frames[key * 3] = time;
    this.frames[key * 3 + 1] = x;
    this.frames[key * 3 + 2] = y;
  }

  /** One of the two numbers between a key and the next. */
  protected read(at: number, pass: TimelinePass): number {
    const value = this.frames[at] as number;
    return pass.percent === 0 ? value : value + ((this.frames[at + 3] as number) - value) * pass.percent;
  }
}

/** Moves a bone away from its place at rest. */
export class TranslateTimeline extends PairTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(1, boneIndex, frameCount);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active) return;
    const { x, y } = bone.data;
    const key = this.seek(pass);
    if (key >= 0) {
      bone.x = mix(bone.x, x, x + this.read(key + 1, pass), pass);
      bone.y = mix(bone.y, y, y + this.read(key + 2, pass), pass);
    } else if (leadsIn(pass)) {
      bone.x = mix(bone.x, x, x, pass);
      bone.y = mix(bone.y, y, y, pass);
    }
  }
}

/** Multiplies a bone's scale at rest. */
export class ScaleTimeline extends PairTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(2, boneIndex, frameCount);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active) return;
    const { scaleX, scaleY } = bone.data;
    const key = this.seek(pass);
    if (key >= 0) {
      bone.scaleX = mixScale(bone.scaleX, scaleX, scaleX * this.read(key + 1, pass), pass);
      bone.scaleY = mixScale(bone.scaleY, scaleY, scaleY * this.read(key + 2, pass), pass);
    } else if (leadsIn(pass)) {
      bone.scaleX = mix(bone.scaleX, scaleX, scaleX, pass);
      bone.scaleY = mix(bone.scaleY, scaleY, scaleY, pass);
    }
  }
}

/** Mixing never lets a mirrored bone pass through a scale of 0: the side that comes in decides the sign. */
function mixScale(current: number, atRest: number, keyed: number, pass: TimelinePass): number {
  const { blend, alpha } = pass;
  if (alpha === 1) return blend === MixBlend.add ? current + keyed - atRest : keyed;
  if (pass.out) {
    const base = blend === MixBlend.setup ? atRest : current;
    const from = blend === MixBlend.add ? atRest : base;
    return base + (Math.abs(keyed) * Math.sign(base) - from) * alpha;
  }
  const sign = Math.sign(keyed);
  const base = Math.abs(blend === MixBlend.setup ? atRest : current) * sign;
  const from = blend === MixBlend.add ? Math.abs(atRest) * sign : base;
  return base + (keyed - from) * alpha;
}

/** Slants a bone. */
export class ShearTimeline extends PairTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(3, boneIndex, frameCount);
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active) return;
    const { shearX, shearY } = bone.data;
    const key = this.seek(pass);
    if (key >= 0) {
      bone.shearX = mix(bone.shearX, shearX, shearX + this.read(key + 1, pass), pass);
      bone.shearY = mix(bone.shearY, shearY, shearY + this.read(key + 2, pass), pass);
    } else if (leadsIn(pass)) {
      bone.shearX = mix(bone.shearX, shearX, shearX, pass);
      bone.shearY = mix(bone.shearY, shearY, shearY, pass);
    }
  }
}
