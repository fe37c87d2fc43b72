import { type Bone, type BoneHolder, carrierOf } from "../Bone.ts";
import { TransformMode } from "../BoneData.ts";
import { RADIANS_TO_DEGREES } from "../SineTable.ts";
import type { IkConstraintData } from "./ConstraintData.ts";

/** Turns one bone, or two that form a limb, so that the tip reaches a target. */
export class IkConstraint {
  readonly bones: Bone[];
  readonly target: Bone;
  mix = 0;
  softness = 0;
  bendDirection = 1;
  compress = false;
  stretch = false;
  active = false;

  constructor(
    readonly data: IkConstraintData,
    skeleton: BoneHolder,
  ) {
    if (data == null) throw new Error("data cannot be null.");
    this.bones = data.bones.map((bone) => skeleton.findBone(bone.name) as Bone);
    this.target = skeleton.findBone(data.target.name) as Bone;
    this.setToSetupPose();
  }

  setToSetupPose(): void {
    const { data } = this;
    this.mix = data.mix;
    this.softness = data.softness;
    this.bendDirection = data.bendDirection;
    this.compress = data.compress;
    this.stretch = data.stretch;
  }

  update(): void {
    const [first, second] = this.bones;
    if (!first) return;
    if (second) this.applyTwoBone(first, second);
    else this.apply(first, this.compress, this.stretch, this.data.uniform);
  }

  /** Points one bone at the target. */
  private apply(bone: Bone, compress: boolean, stretch: boolean, uniform: boolean): void {
    const { target, mix } = this;
    const { skeleton } = bone;
    const mode = bone.data.transformMode;
    if (!bone.appliedValid) bone.updateAppliedTransform();
    const carrier = carrierOf(bone);
    // Bones that ignore their parent's rotation are flipped last, so all is measured as in an upright figure.
    const flipX = skeleton.flipX ? -1 : 1;
    const flipY = skeleton.flipY ? -1 : 1;
    const pa = carrier.a * flipX;
    const pc = carrier.c * flipY;
    let pb = carrier.b * flipX;
    let pd = carrier.d * flipY;
    let rotation = -bone.aShearX - bone.aRotation;
    let tx: number;
    let ty: number;
    if (mode === TransformMode.onlyTranslation) {
      tx = (target.worldX - bone.worldX) * flipX;
      ty = (target.worldY - bone.worldY) * flipY;
    } else {
      if (mode === TransformMode.noRotationOrReflection) {
        const s = Math.abs(pa * pd - pb * pc) / (pa * pa + pc * pc);
        const sa = pa / skeleton.scaleX;
        const sc = pc / skeleton.scaleY;
        pb = -sc * s * skeleton.scaleX;
        pd = sa * s * skeleton.scaleY;
        rotation += Math.atan2(sc, sa) * RADIANS_TO_DEGREES;
      }
      const x = (target.worldX - carrier.worldX) * flipX;
      const y = (target.worldY - carrier.worldY) * flipY;
      const determinant = pa * pd - pb * pc;
      tx = (x * pd - y * pb) / determinant - bone.ax;
      ty = (y * pa - x * pc) / determinant - bone.ay;
    }
    rotation += Math.atan2(ty, tx) * RADIANS_TO_DEGREES;
    if (bone.aScaleX < 0) rotation += 180;
    rotation = wrapOnce(rotation);
    if (compress || stretch) {
      if (mode === TransformMode.noScale || mode === TransformMode.noScaleOrReflection) {
        tx = target.worldX - bone.worldX;
        ty = target.worldY - bone.worldY;
      }
      const length = bone.data.length * bone.aScaleX;
      const distance = Math.sqrt(tx * tx + ty * ty);
      if ((compress && distance < length) || (stretch && distance > length && length > 0.0001)) {
        const s = (distance / length - 1) * mix + 1;
        bone.aScaleX *= s;
        if (uniform) bone.aScaleY *= s;
      }
    }
    bone.aRotation += rotation * mix;
    bone.updateWorldTransform();
  }

  /** Bends a limb of two bones so that the tip of the second one meets the target. */
  private applyTwoBone(parent: Bone, child: Bone): void {
    const { target, mix, stretch } = this;
    if (mix === 0) {
      child.update();
      return;
    }
    if (!parent.appliedValid) parent.updateAppliedTransform();
    if (!child.appliedValid) child.updateAppliedTransform();
    const { ax: px, ay: py } = parent;
    const psx = Math.abs(parent.aScaleX);
    const psy = Math.abs(parent.aScaleY);
    const csx = Math.abs(child.aScaleX);
    const parentTurn = parent.aScaleX < 0 ? 180 : 0;
    const childTurn = child.aScaleX < 0 ? 180 : 0;
    const mirror = parent.aScaleX < 0 !== parent.aScaleY < 0 ? -1 : 1;
    const even = Math.abs(psx - psy) <= 0.0001;
    const cx = child.ax;
    const cy = even ? child.ay : 0;
    const jointX = parent.a * cx + parent.b * cy + parent.worldX;
    const jointY = parent.c * cx + parent.d * cy + parent.worldY;

    // From here on, all places are in the space of the bone that carries the limb.
    const { a: ca, b: cb, c: cc, d: cd, worldX: carrierX, worldY: carrierY } = carrierOf(parent);
    const inverse = 1 / (ca * cd - cb * cc);
    let x = jointX - carrierX;
    let y = jointY - carrierY;
    const dx = (x * cd - y * cb) * inverse - px;
    const dy = (y * ca - x * cc) * inverse - py;
    const l1 = Math.sqrt(dx * dx + dy * dy);
    const l2 = child.data.length * csx;
    if (l1 < 0.0001) {
      this.apply(parent, false, stretch, false);
      child.ay = cy;
      child.aRotation = 0;
      child.updateWorldTransform();
      return;
    }
    x = target.worldX - carrierX;
    y = target.worldY - carrierY;
    reach.x = (x * cd - y * cb) * inverse - px;
    reach.y = (y * ca - x * cc) * inverse - py;
    if (this.softness !== 0) soften(l1, l2 * psx, (this.softness * psx * (csx + 1)) / 2);
    if (even) bendEvenly(l1, l2 * psx, this.bendDirection);
    else bendUnevenly(l1, l2, psx, psy, this.bendDirection);

    const offset = Math.atan2(cy, cx) * mirror;
    const parentRotation = wrapOnce(
      (bend.first - offset) * RADIANS_TO_DEGREES + parentTurn - parent.aRotation,
    );
    parent.aRotation += parentRotation * mix;
    if (stretch) parent.aScaleX *= (bend.needed - 1) * mix + 1;
    parent.aShearX = 0;
    parent.aShearY = 0;
    parent.updateWorldTransform();
    const childRotation = wrapOnce(
      ((bend.second + offset) * RADIANS_TO_DEGREES - child.aShearX) * mirror + childTurn - child.aRotation,
    );
    child.ay = cy;
    child.aRotation += childRotation * mix;
    child.updateWorldTransform();
  }

  toString(): string {
    return this.data.name;
  }
}

function wrapOnce(degrees: number): number {
  if (degrees > 180) return degrees - 360;
  return degrees < -180 ? degrees + 360 : degrees;
}

/** The way from the root of the limb to the point that its tip should reach. */
const reach = { x: 0, y: 0 };

/**
 * Keeps the tip of a soft limb a little behind its target just before the limb is straight, or it would snap straight.
 */
function soften(l1: number, l2: number, softness: number): void {
  const distance = Math.sqrt(reach.x * reach.x + reach.y * reach.y);
  const beyond = distance - l1 - l2 + softness;
  if (beyond <= 0) return;
  const bent = Math.min(1, beyond / (2 * softness)) - 1;
  const share = (beyond - softness * (1 - bent * bent)) / distance;
  reach.x -= share * reach.x;
  reach.y -= share * reach.y;
}

/** The angles of both bones, and how many times longer the limb would have to be to reach its target. */
const bend = { first: 0, second: 0, needed: 1 };

function bendEvenly(l1: number, l2: number, bendDirection: number): void {
  const { x, y } = reach;
  const dd = x * x + y * y;
  const cos = (dd - l1 * l1 - l2 * l2) / (2 * l1 * l2);
  const inReach = cos < -1 ? -1 : Math.min(cos, 1);
  bend.needed = cos > 1 ? Math.sqrt(dd) / (l1 + l2) : 1;
  bend.second = Math.acos(inReach) * bendDirection;
  const a = l1 + l2 * inReach;
  const b = l2 * Math.sin(bend.second);
  bend.first = Math.atan2(y * a - x * b, x * a + y * b);
}

/**
 * Works out the angles of a limb whose first bone is stretched more one way than the other. The tip of the second bone
 * then moves on an ellipse. If the ellipse never meets the target's circle, its nearest or farthest point is used.
 */
function bendUnevenly(l1: number, l2: number, psx: number, psy: number, bendDirection: number): void {
  const a = psx * l2;
  const b = psy * l2;
  const aa = a * a;
  const bb = b * b;
  const dd = reach.x * reach.x + reach.y * reach.y;
  const toTarget = Math.atan2(reach.y, reach.x);
  bend.needed = 1;
  const c0 = bb * l1 * l1 + aa * dd - aa * bb;
  const c1 = -2 * bb * l1;
  const c2 = bb - aa;
  const discriminant = c1 * c1 - 4 * c2 * c0;
  if (discriminant >= 0) {
    let q = Math.sqrt(discriminant);
    if (c1 < 0) q = -q;
    q = -(c1 + q) / 2;
    const r0 = q / c2;
    const r1 = c0 / q;
    const r = Math.abs(r0) < Math.abs(r1) ? r0 : r1;
    if (r * r <= dd) {
      const y = Math.sqrt(dd - r * r) * bendDirection;
      bend.first = toTarget - Math.atan2(y, r);
      bend.second = Math.atan2(y / psy, (r - l1) / psx);
      return;
    }
  }
  let minAngle = Math.PI;
  let minX = l1 - a;
  let minY = 0;
  let minDistance = minX * minX;
  let maxAngle = 0;
  let maxX = l1 + a;
  let maxY = 0;
  let maxDistance = maxX * maxX;
  const cos = (-a * l1) / (aa - bb);
  if (cos >= -1 && cos <= 1) {
    const angle = Math.acos(cos);
    const x = a * Math.cos(angle) + l1;
    const y = b * Math.sin(angle);
    const distance = x * x + y * y;
    if (distance < minDistance) {
      minAngle = angle;
      minDistance = distance;
      minX = x;
      minY = y;
    }
    if (distance > maxDistance) {
      maxAngle = angle;
      maxDistance = distance;
      maxX = x;
      maxY = y;
    }
  }
  if (dd <= (minDistance + maxDistance) / 2) {
    bend.first = toTarget - Math.atan2(minY * bendDirection, minX);
    bend.second = minAngle * bendDirection;
  } else {
    bend.first = toTarget - Math.atan2(maxY * bendDirection, maxX);
    bend.second = maxAngle * bendDirection;
  }
}
