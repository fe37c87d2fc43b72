import type { Bone } from "../Bone.ts";
import { wrapDegrees } from "../SineTable.ts";
import type { Skeleton } from "../Skeleton.ts";
import { CurveTimeline } from "./CurveTimeline.ts";
import { Timeline } from "./Timeline.ts";
import { MixBlend, type TimelinePass } from "./TimelinePass.ts";

/** Code changes what these bones inherit from their parents, so their timelines never count as constant. */
const CHANGED_BY_CODE = /inheritscale/i;

export abstract class BoneTimeline extends Timeline {
  boneName = "";

  constructor(
    kind: number,
    readonly boneIndex: number,
    keys: CurveTimeline,
  ) {
    super((kind << 24) + boneIndex, keys);
  }

  override isConstantAtStart(): boolean {
    return super.isConstantAtStart() && !CHANGED_BY_CODE.test(this.boneName);
  }

  override get leavesLastPose(): boolean {
    return true;
  }
}

/** Turns a bone. The angles are added to its rotation at rest, and the bone always turns the shorter way. */
export class RotateTimeline extends BoneTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(0, boneIndex, new CurveTimeline(frameCount, 2));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active) return;
    const { blend, alpha } = pass;
    if (!this.sampleAngle(pass) && !pass.leadsToRest()) return;
    const angle = pass.values[0]!;
    const atRest = bone.data.rotation;
    if (blend === MixBlend.setup) bone.rotation = atRest + angle * alpha;
    else if (blend === MixBlend.add) bone.rotation += angle * alpha;
    else bone.rotation += wrapDegrees(atRest + angle - bone.rotation) * alpha;
  }

  /** Puts the keyed angle into the pass's values. Before the first key, puts 0 there and returns false. */
  private sampleAngle(pass: TimelinePass): boolean {
    const hasBegun = this.keys.hasBegun(pass);
    if (hasBegun) this.keys.sampleAngle(pass);
    else pass.values[0] = 0;
    return hasBegun;
  }

  /**
   * Does the same as `apply`, but a turn that began one way goes on that way, even if the other way has become shorter.
   * `turns` remembers, from `index` on, the turn so far and the last difference.
   */
  applyMixed(
    skeleton: Skeleton,
    pass: TimelinePass,
    turns: Float32Array,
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
    if (!this.sampleAngle(pass) && blend !== MixBlend.first) {
      if (blend === MixBlend.setup) bone.rotation = atRest;
      return;
    }
    const from = blend === MixBlend.setup ? atRest : bone.rotation;
    const difference = wrapDegrees(atRest + pass.values[0]! - from);
    let turn = turns[index]!;
    if (difference !== 0) {
      const forwards = difference > 0;
      const lastDifference = firstFrame ? difference : turns[index + 1]!;
      let goesForwards = turn >= 0;
      // The direction changes only if the difference changes its sign near the target. On the far side, such a change
      // only means that the way round has grown longer than half a turn.
      if (Math.sign(lastDifference) !== Math.sign(difference) && Math.abs(lastDifference) <= 90) {
        if (Math.abs(turn) > 180) turn += 360 * Math.sign(turn);
        goesForwards = forwards;
      }
      const rounds = turn - (turn % 360);
      turn = difference + rounds + (goesForwards === forwards ? 0 : 360 * Math.sign(turn));
      turns[index] = turn;
    }
    turns[index + 1] = difference;
    bone.rotation = wrapDegrees(from + turn * pass.alpha);
  }
}

/** Moves a bone away from its place at rest. */
export class TranslateTimeline extends BoneTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(1, boneIndex, new CurveTimeline(frameCount, 3));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active || !sampleOrRest(this.keys, pass, 0)) return;
    const { alpha, currentWeight, restWeight, values } = pass;
    const { x, y } = bone.data;
    bone.x = bone.x * currentWeight + x * restWeight + (x + values[0]!) * alpha;
    bone.y = bone.y * currentWeight + y * restWeight + (y + values[1]!) * alpha;
  }
}

/** Slants a bone. */
export class ShearTimeline extends BoneTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(3, boneIndex, new CurveTimeline(frameCount, 3));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active || !sampleOrRest(this.keys, pass, 0)) return;
    const { alpha, currentWeight, restWeight, values } = pass;
    const { shearX, shearY } = bone.data;
    bone.shearX = bone.shearX * currentWeight + shearX * restWeight + (shearX + values[0]!) * alpha;
    bone.shearY = bone.shearY * currentWeight + shearY * restWeight + (shearY + values[1]!) * alpha;
  }
}

/** Multiplies a bone's scale at rest. */
export class ScaleTimeline extends BoneTimeline {
  constructor(boneIndex: number, frameCount: number) {
    super(2, boneIndex, new CurveTimeline(frameCount, 3));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const bone = skeleton.bones[this.boneIndex];
    if (!bone?.active || !sampleOrRest(this.keys, pass, 1)) return;
    if (pass.alpha !== 1) {
      mixScales(bone, pass);
      return;
    }
    const { currentWeight, restWeight, values } = pass;
    const { scaleX, scaleY } = bone.data;
    bone.scaleX = bone.scaleX * currentWeight + scaleX * restWeight + scaleX * values[0]!;
    bone.scaleY = bone.scaleY * currentWeight + scaleY * restWeight + scaleY * values[1]!;
  }
}

/** The scale of the bone that is being mixed, across and down. */
const current = new Float64Array(2);
const atRest = new Float64Array(2);

/** Mixes scales without ever taking a mirrored bone through a scale of 0. The new animation decides the sign. */
function mixScales(bone: Bone, { blend, alpha, out, values }: TimelinePass): void {
  current[0] = bone.scaleX;
  current[1] = bone.scaleY;
  atRest[0] = bone.data.scaleX;
  atRest[1] = bone.data.scaleY;
  for (let axis = 0; axis < 2; axis++) {
    const keyed = atRest[axis]! * values[axis]!;
    const base = blend === MixBlend.setup ? atRest[axis]! : current[axis]!;
    const from = blend === MixBlend.add ? atRest[axis]! : base;
    const sign = Math.sign(keyed);
    current[axis] = out
      ? base + (Math.abs(keyed) * Math.sign(base) - from) * alpha
      : Math.abs(base) * sign + (keyed - Math.abs(from) * sign) * alpha;
  }
  bone.scaleX = current[0]!;
  bone.scaleY = current[1]!;
}

/**
 * Samples the keys. Before the first key it uses `atRest` instead, or returns false if the blend asks for nothing then.
 */
function sampleOrRest(keys: CurveTimeline, pass: TimelinePass, atRest: number): boolean {
  if (keys.hasBegun(pass)) {
    keys.sample(pass);
    return true;
  }
  pass.values[0] = atRest;
  pass.values[1] = atRest;
  return pass.leadsToRest();
}
