/*
 * Blends bones toward the transform of a target bone, with separate strengths for turning, moving,
 * scaling and shearing. The data chooses one of two routes for all the bones: one edits the world
 * matrix and marks the applied local values as stale, the other edits the applied local values and
 * rebuilds the world matrix from them. On both routes the relative setting adds the target's
 * values to the bone's own instead of pulling the bone toward them. Bones are handled in list
 * order, and the target must be posed before them.
 */
import type { Bone, BoneHolder } from "../Bone.ts";
import { DEGREES_TO_RADIANS, wrapDegrees, wrapRadians } from "../SineTable.ts";
import type { TransformConstraintData } from "./ConstraintData.ts";

/** Lets bones copy the rotation, place, scale and shear of a target, each to its own degree. */
export class TransformConstraint {
  readonly bones: Bone[];
  readonly target: Bone;
  rotateMix = 0;
  translateMix = 0;
  scaleMix = 0;
  shearMix = 0;
  active = false;
  /**
   * Scratch space that is overwritten for each bone, so nothing may be kept in it between calls.
   */
  private readonly point = { x: 0, y: 0 };

  constructor(
    readonly data: TransformConstraintData,
    skeleton: BoneHolder,
  ) {
    if (data == null) throw new Error("data cannot be null.");
    this.bones = data.bones.map((bone) => skeleton.findBone(bone.name) as Bone);
    this.target = skeleton.findBone(data.target.name) as Bone;
    this.setToSetupPose();
  }

  setToSetupPose(): void {
    const { data } = this;
    this.rotateMix = data.rotateMix;
    this.translateMix = data.translateMix;
    this.scaleMix = data.scaleMix;
    this.shearMix = data.shearMix;
  }

  update(): void {
    const { local, relative } = this.data;
    for (const bone of this.bones) {
      if (local) this.applyLocal(bone, relative);
      else this.applyWorld(bone, relative);
    }
  }

  private applyWorld(bone: Bone, relative: boolean): void {
    const { data, target, rotateMix, translateMix, scaleMix, shearMix, point } = this;
    const { a: ta, b: tb, c: tc, d: td } = target;
    // The sign follows the target's handedness, so that offsets given in degrees turn the right
    // way in a mirrored target too.
    const reflect = ta * td - tb * tc > 0 ? DEGREES_TO_RADIANS : -DEGREES_TO_RADIANS;
    if (rotateMix !== 0) {
      // The absolute form needs the difference from the bone's present angle, while the relative
      // form adds the target's whole angle.
      let turn = Math.atan2(tc, ta) + data.offsetRotation * reflect;
      if (!relative) turn -= Math.atan2(bone.c, bone.a);
      // Flipping a figure sideways turns its target by half a turn, and the bone has made that turn as well.
      else if (bone.skeleton.flipX) turn -= Math.PI;
      bone.rotateWorld(wrapRadians(turn) * rotateMix);
    }
    if (translateMix !== 0) {
      // The offset is given in the target's own space, so it turns and scales along with the
      // target.
      point.x = data.offsetX;
      point.y = data.offsetY;
      target.localToWorld(point);
      bone.worldX += (relative ? point.x : point.x - bone.worldX) * translateMix;
      bone.worldY += (relative ? point.y : point.y - bone.worldY) * translateMix;
      bone.appliedValid = false;
    }
    if (scaleMix > 0) {
      const scaleX = this.scaleFactor(relative, bone.a, bone.c, ta, tc, data.offsetScaleX);
      const scaleY = this.scaleFactor(relative, bone.b, bone.d, tb, td, data.offsetScaleY);
      bone.a *= scaleX;
      bone.c *= scaleX;
      bone.b *= scaleY;
      bone.d *= scaleY;
      bone.appliedValid = false;
    }
    if (shearMix > 0) {
      // These are read after the scale step, so the y axis keeps its new length when it is rebuilt
      // below.
      const { a, b, c, d } = bone;
      const own = Math.atan2(d, b);
      let turn = Math.atan2(td, tb) - Math.atan2(tc, ta);
      // Relative shear is how far the target's axes stray from a right angle: axes 100 degrees
      // apart add 10. The absolute form compares with the angle between the bone's own axes
      // instead. Only the y axis turns, so rotation stays as it was.
      if (relative) turn = wrapRadians(turn - (Math.PI / 2) * Math.sign(reflect));
      else turn = wrapRadians(turn - (own - Math.atan2(c, a)));
      turn = own + (turn + data.offsetShearY * reflect) * shearMix;
      const s = Math.sqrt(b * b + d * d);
      bone.b = Math.cos(turn) * s;
      bone.d = Math.sin(turn) * s;
      bone.appliedValid = false;
    }
  }

  /**
   * Returns the factor by which one axis (x, y) of a bone grows to follow the target's same axis (targetX, targetY).
   */
  private scaleFactor(
    relative: boolean,
    x: number,
    y: number,
    targetX: number,
    targetY: number,
    offset: number,
  ): number {
    const wanted = Math.sqrt(targetX * targetX + targetY * targetY) + offset;
    // With a target axis of length 3, no offset and a mix of 0.5, the relative factor is (3 - 1) *
    // 0.5 + 1 = 2. The absolute factor for a bone axis of length 2 is (2 + 0.5) / 2 = 1.25, which
    // makes it 2.5 long.
    if (relative) return (wanted - 1) * this.scaleMix + 1;
    const s = Math.sqrt(x * x + y * y);
    // An axis without length has no direction to grow in, and dividing by it would spoil the
    // matrix.
    return s === 0 ? 1 : (s + (wanted - s) * this.scaleMix) / s;
  }

  private applyLocal(bone: Bone, relative: boolean): void {
    const { data, target, rotateMix, translateMix, scaleMix, shearMix } = this;
    // An earlier constraint may have changed only the world values, so stale local ones are
    // refreshed before they are read.
    if (!target.appliedValid) target.updateAppliedTransform();
    if (!bone.appliedValid) bone.updateAppliedTransform();
    if (relative) {
      bone.aRotation += (target.aRotation + data.offsetRotation) * rotateMix;
      bone.ax += (target.ax + data.offsetX) * translateMix;
      bone.ay += (target.ay + data.offsetY) * translateMix;
      bone.aScaleX *= (target.aScaleX - 1 + data.offsetScaleX) * scaleMix + 1;
      bone.aScaleY *= (target.aScaleY - 1 + data.offsetScaleY) * scaleMix + 1;
      bone.aShearY += (target.aShearY + data.offsetShearY) * shearMix;
    } else {
      // Without wrapping, a target at 170 and a bone at -170 would differ by 340 degrees although
      // they are only 20 apart, and a partial mix would swing the bone the long way round.
      bone.aRotation += wrapDegrees(target.aRotation - bone.aRotation + data.offsetRotation) * rotateMix;
      bone.ax += (target.ax - bone.ax + data.offsetX) * translateMix;
      bone.ay += (target.ay - bone.ay + data.offsetY) * translateMix;
      // A bone with a scale of 0 is hidden and stays so.
      if (bone.aScaleX !== 0) bone.aScaleX += (target.aScaleX - bone.aScaleX + data.offsetScaleX) * scaleMix;
      if (bone.aScaleY !== 0) bone.aScaleY += (target.aScaleY - bone.aScaleY + data.offsetScaleY) * scaleMix;
      bone.aShearY += wrapDegrees(target.aShearY - bone.aShearY + data.offsetShearY) * shearMix;
    }
    bone.updateWorldTransform();
  }

  toString(): string {
    return this.data.name;
  }
}
