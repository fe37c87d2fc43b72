import type { Attachment } from "./attachments/Attachment.ts";
import { type BoneData, TransformMode } from "./BoneData.ts";
import { cosDeg, RADIANS_TO_DEGREES, sinDeg } from "./SineTable.ts";

/** What bones need to know of their skeleton: where it is, how it is flipped, and its other bones. */
export interface BoneHolder {
  readonly bones: readonly Bone[];
  readonly x: number;
  readonly y: number;
  readonly flipX: boolean;
  readonly flipY: boolean;
  readonly scaleX: number;
  readonly scaleY: number;
  findBone(name: string): Bone | null;
  getAttachmentByIndex(slotIndex: number, name: string): Attachment | null;
}

/**
 * A bone in its pose. Animations and the game write the local pose; constraints may bend it into the applied pose;
 * the world matrix (a, b, c, d and the world position) follows from that and is what everything on the bone uses.
 */
export class Bone {
  readonly children: Bone[] = [];

  x = 0;
  y = 0;
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  shearX = 0;
  shearY = 0;

  ax = 0;
  ay = 0;
  aRotation = 0;
  aScaleX = 1;
  aScaleY = 1;
  aShearX = 0;
  aShearY = 0;
  /** False after a constraint has changed the world matrix directly: the applied pose then no longer matches it. */
  appliedValid = false;

  a = 1;
  b = 0;
  c = 0;
  d = 1;
  worldX = 0;
  worldY = 0;

  /** True once this bone has its place in the order of updates, while that order is worked out. */
  sorted = false;
  /** An inactive bone is neither posed nor drawn. */
  active = true;
  /** Bones with "inherit" in their names follow the turn or size of the root bone, even if they are not below it. */
  readonly turnsWithRoot: boolean;
  readonly scalesWithRoot: boolean;

  constructor(
    readonly data: BoneData,
    readonly skeleton: BoneHolder,
    readonly parent: Bone | null,
  ) {
    const { name } = data;
    const follows = name.includes("inherit");
    this.turnsWithRoot = follows && (/rotate/i.test(name) || !/scale/i.test(name));
    this.scalesWithRoot = follows && !/rotate/i.test(name);
    this.setToSetupPose();
  }

  setToSetupPose(): void {
    const { data } = this;
    this.x = data.x;
    this.y = data.y;
    this.rotation = data.rotation;
    this.scaleX = data.scaleX;
    this.scaleY = data.scaleY;
    this.shearX = data.shearX;
    this.shearY = data.shearY;
  }

  setX(x: number): void {
    this.x = x;
  }

  setY(y: number): void {
    this.y = y;
  }

  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  setRotation(degrees: number): void {
    this.rotation = degrees;
  }

  setScaleX(scaleX: number): void {
    this.scaleX = scaleX;
  }

  setScaleY(scaleY: number): void {
    this.scaleY = scaleY;
  }

  setScale(scaleX: number, scaleY: number): void {
    this.scaleX = scaleX;
    this.scaleY = scaleY;
  }

  setUniformScale(scale: number): void {
    this.setScale(scale, scale);
  }

  /** Turns the bone's axes in the world. The applied pose no longer matches afterwards. */
  rotateWorld(radians: number): void {
    const { a, b, c, d } = this;
    const cos = Math.cos(radians);
    const sin = Math.sin(radians);
    this.a = cos * a - sin * c;
    this.b = cos * b - sin * d;
    this.c = sin * a + cos * c;
    this.d = sin * b + cos * d;
    this.appliedValid = false;
  }

  getWorldRotationX(): number {
    return Math.atan2(this.c, this.a) * RADIANS_TO_DEGREES;
  }

  getWorldScaleX(): number {
    return Math.sqrt(this.a * this.a + this.c * this.c);
  }

  getWorldScaleY(): number {
    return Math.sqrt(this.b * this.b + this.d * this.d);
  }

  /** Moves a point from the bone's space into the world, in place. */
  localToWorld<P extends { x: number; y: number }>(point: P): P {
    const { x, y } = point;
    point.x = x * this.a + y * this.b + this.worldX;
    point.y = x * this.c + y * this.d + this.worldY;
    return point;
  }

  update(): void {
    this.applyLocalPose();
    this.updateWorldTransform();
  }

  applyLocalPose(): void {
    this.ax = this.x;
    this.ay = this.y;
    this.aRotation = this.rotation;
    this.aScaleX = this.scaleX;
    this.aScaleY = this.scaleY;
    this.aShearX = this.shearX;
    this.aShearY = this.shearY;
    this.appliedValid = true;
    if (this.turnsWithRoot || this.scalesWithRoot) this.followRoot();
  }

  private followRoot(): void {
    const root = this.skeleton.bones[0];
    if (!root || root === this) return;
    if (this.turnsWithRoot) this.aRotation += root.rotation;
    if (!this.scalesWithRoot) return;
    this.aScaleX *= root.scaleX;
    this.aScaleY *= root.scaleY;
  }

  /** Works out the world matrix from the applied pose and the parent's matrix. */
  updateWorldTransform(): void {
    const { parent } = this;
    if (!parent) {
      this.updateRoot();
      return;
    }
    const { a: pa, b: pb, c: pc, d: pd } = parent;
    const { ax, ay } = this;
    this.worldX = pa * ax + pb * ay + parent.worldX;
    this.worldY = pc * ax + pd * ay + parent.worldY;
    if (this.data.transformMode !== TransformMode.normal) {
      this.updatePartlyInherited(parent);
      return;
    }
    const angleX = this.aRotation + this.aShearX;
    const angleY = this.aRotation + 90 + this.aShearY;
    const la = cosDeg(angleX) * this.aScaleX;
    const lb = cosDeg(angleY) * this.aScaleY;
    const lc = sinDeg(angleX) * this.aScaleX;
    const ld = sinDeg(angleY) * this.aScaleY;
    this.a = pa * la + pb * lc;
    this.b = pa * lb + pb * ld;
    this.c = pc * la + pd * lc;
    this.d = pc * lb + pd * ld;
  }

  private updateRoot(): void {
    const { skeleton } = this;
    const flipX = skeleton.flipX ? -1 : 1;
    const flipY = skeleton.flipY ? -1 : 1;
    const angleX = this.aRotation + this.aShearX;
    const angleY = this.aRotation + 90 + this.aShearY;
    this.a = cosDeg(angleX) * this.aScaleX * flipX;
    this.b = cosDeg(angleY) * this.aScaleY * flipX;
    this.c = sinDeg(angleX) * this.aScaleX * flipY;
    this.d = sinDeg(angleY) * this.aScaleY * flipY;
    this.worldX = this.ax * flipX + skeleton.x;
    this.worldY = this.ay * flipY + skeleton.y;
  }

  /** Works out the matrix of a bone that ignores its parent's rotation, scale or reflection. */
  private updatePartlyInherited(parent: Bone): void {
    const { skeleton, aRotation: rotation, aScaleX, aScaleY, aShearX, aShearY } = this;
    const mode = this.data.transformMode;
    const flipX = skeleton.flipX ? -1 : 1;
    const flipY = skeleton.flipY ? -1 : 1;
    // A flipped figure has to be its own mirror image, so the bone is posed as in an upright one and flipped last.
    let pa = parent.a * flipX;
    let pb = parent.b * flipX;
    let pc = parent.c * flipY;
    let pd = parent.d * flipY;
    if (mode === TransformMode.onlyTranslation) {
      const angleY = rotation + 90 + aShearY;
      this.a = cosDeg(rotation + aShearX) * aScaleX;
      this.b = cosDeg(angleY) * aScaleY;
      this.c = sinDeg(rotation + aShearX) * aScaleX;
      this.d = sinDeg(angleY) * aScaleY;
    } else if (mode === TransformMode.noRotationOrReflection) {
      let parentRotation: number;
      let s = pa * pa + pc * pc;
      if (s > 0.0001) {
        s = Math.abs(pa * pd - pb * pc) / s;
        pa /= skeleton.scaleX;
        pc /= skeleton.scaleY;
        pb = pc * s;
        pd = pa * s;
        parentRotation = Math.atan2(pc, pa) * RADIANS_TO_DEGREES;
      } else {
        pa = 0;
        pc = 0;
        parentRotation = 90 - Math.atan2(pd, pb) * RADIANS_TO_DEGREES;
      }
      const angleX = rotation + aShearX - parentRotation;
      const angleY = rotation + aShearY - parentRotation + 90;
      const la = cosDeg(angleX) * aScaleX;
      const lb = cosDeg(angleY) * aScaleY;
      const lc = sinDeg(angleX) * aScaleX;
      const ld = sinDeg(angleY) * aScaleY;
      this.a = pa * la - pb * lc;
      this.b = pa * lb - pb * ld;
      this.c = pc * la + pd * lc;
      this.d = pc * lb + pd * ld;
    } else {
      const cos = cosDeg(rotation);
      const sin = sinDeg(rotation);
      let za = (pa * cos + pb * sin) / skeleton.scaleX;
      let zc = (pc * cos + pd * sin) / skeleton.scaleY;
      let s = Math.sqrt(za * za + zc * zc);
      if (s > 0.00001) s = 1 / s;
      za *= s;
      zc *= s;
      s = Math.sqrt(za * za + zc * zc);
      const mirrored = pa * pd - pb * pc < 0;
      const keepsReflection = mode === TransformMode.noScale;
      if (keepsReflection && (mirrored !== skeleton.scaleX < 0) !== skeleton.scaleY < 0) s = -s;
      const right = Math.PI / 2 + Math.atan2(zc, za);
      const zb = Math.cos(right) * s;
      const zd = Math.sin(right) * s;
      const la = cosDeg(aShearX) * aScaleX;
      const lb = cosDeg(90 + aShearY) * aScaleY;
      const lc = sinDeg(aShearX) * aScaleX;
      const ld = sinDeg(90 + aShearY) * aScaleY;
      this.a = za * la + zb * lc;
      this.b = za * lb + zb * ld;
      this.c = zc * la + zd * lc;
      this.d = zc * lb + zd * ld;
    }
    this.a *= flipX;
    this.b *= flipX;
    this.c *= flipY;
    this.d *= flipY;
  }

  /** Works out the applied pose again after a constraint has changed the world matrix. */
  updateAppliedTransform(): void {
    this.appliedValid = true;
    const { a, b, c, d } = this;
    const { a: pa, b: pb, c: pc, d: pd, worldX, worldY } = carrierOf(this);
    const inverse = 1 / (pa * pd - pb * pc);
    const dx = this.worldX - worldX;
    const dy = this.worldY - worldY;
    this.aShearX = 0;
    this.ax = (dx * pd - dy * pb) * inverse;
    this.ay = (dy * pa - dx * pc) * inverse;
    const ra = (pd * a - pb * c) * inverse;
    const rb = (pd * b - pb * d) * inverse;
    const rc = (pa * c - pc * a) * inverse;
    const rd = (pa * d - pc * b) * inverse;
    this.aScaleX = Math.sqrt(ra * ra + rc * rc);
    if (this.aScaleX > 0.0001) {
      this.aScaleY = (ra * rd - rb * rc) / this.aScaleX;
      this.aShearY = Math.atan2(ra * rb + rc * rd, ra * rd - rb * rc) * RADIANS_TO_DEGREES;
      this.aRotation = Math.atan2(rc, ra) * RADIANS_TO_DEGREES;
    } else {
      this.aScaleX = 0;
      this.aScaleY = Math.sqrt(rb * rb + rd * rd);
      this.aShearY = 0;
      this.aRotation = 90 - Math.atan2(rd, rb) * RADIANS_TO_DEGREES;
    }
  }

  toString(): string {
    return this.data.name;
  }
}

type Space = Pick<Bone, "a" | "b" | "c" | "d" | "worldX" | "worldY">;
const skeletonSpace = { a: 1, b: 0, c: 0, d: 1, worldX: 0, worldY: 0 };

/** Returns the space of a bone's local pose: its parent's, or the skeleton's own for the root. */
export function carrierOf(bone: Bone): Readonly<Space> {
  if (bone.parent) return bone.parent;
  const { skeleton } = bone;
  skeletonSpace.a = skeleton.flipX ? -1 : 1;
  skeletonSpace.d = skeleton.flipY ? -1 : 1;
  skeletonSpace.worldX = skeleton.x;
  skeletonSpace.worldY = skeleton.y;
  return skeletonSpace;
}
