/*
 * Lays a chain of bones along the path that a slot shows by changing their world transforms
 * directly. Each update turns bone lengths and the spacing setting into distances, has
 * PathPositions find a place for each, then moves, scales and turns the bones toward those places
 * as far as the two mixes allow. Placing reads the same two buffers that measuring filled, so that
 * order is fixed. The bones' world transforms must be current beforehand, since they are measured
 * and blended.
 */
import { PathAttachment } from "../attachments/PathAttachment.ts";
import type { Bone, BoneHolder } from "../Bone.ts";
import { withRoom } from "../FloatBuffer.ts";
import { DEGREES_TO_RADIANS, wrapRadians } from "../SineTable.ts";
import type { Slot } from "../Slot.ts";
import type { PathConstraintData } from "./ConstraintData.ts";
import { PathPositions, TOUCHING } from "./PathPositions.ts";

/** Places bones along the path that its target slot shows. */
export class PathConstraint {
  readonly bones: Bone[];
  readonly target: Slot;
  position = 0;
  spacing = 0;
  rotateMix = 0;
  translateMix = 0;
  active = false;
  private readonly positions = new PathPositions();
  private spaces = new Float32Array(8);
  /** The lengths of the bones in the world. */
  private lengths = new Float32Array(8);

  constructor(
    readonly data: PathConstraintData,
    skeleton: BoneHolder & { findSlot(name: string): Slot | null },
  ) {
    if (data == null) throw new Error("data cannot be null.");
    this.bones = data.bones.map((bone) => skeleton.findBone(bone.name) as Bone);
    this.target = skeleton.findSlot(data.target.name) as Slot;
    this.setToSetupPose();
  }

  setToSetupPose(): void {
    const { data } = this;
    this.position = data.position;
    this.spacing = data.spacing;
    this.rotateMix = data.rotateMix;
    this.translateMix = data.translateMix;
  }

  update(): void {
    const { attachment } = this.target;
    if (!(attachment instanceof PathAttachment)) return;
    if (!(this.rotateMix > 0 || this.translateMix > 0)) return;
    const { rotateMode, positionMode, spacingMode } = this.data;
    const tangents = rotateMode === "tangent";
    // A chain aims each bone from its own place at the next one, so the last bone needs one extra
    // place. With tangents the direction comes with the bone's own place.
    const count = this.bones.length + (tangents ? 0 : 1);
    this.measureSpaces(count);
    const positions = this.positions.computeWorldPositions(
      attachment,
      this.target,
      this.position,
      this.spaces,
      count,
      tangents,
      positionMode === "percent",
      spacingMode === "percent",
    );
    this.placeBones(positions);
  }

  private measureSpaces(count: number): void {
    this.spaces = withRoom(this.spaces, count);
    this.lengths = withRoom(this.lengths, count);
    const { spaces, lengths, spacing } = this;
    const { spacingMode } = this.data;
    // The spaces are refilled on each update because computeWorldPositions overwrites percentages
    // with lengths, and a second pass would multiply them by the path's length again.
    spaces[0] = 0;
    for (let i = 0; i < count - 1; i++) {
      const bone = this.bones[i]!;
      const { length } = bone.data;
      const worldLength = length < TOUCHING ? 0 : length * bone.getWorldScaleX();
      lengths[i] = worldLength;
      // For a bone of length 50 at world scale 2 and a spacing of 10, "length" gives (50 + 10) *
      // 100 / 50 = 120, and the last branch gives 10 * 100 / 50 = 20. The division is reached only
      // with a length of at least TOUCHING.
      if (spacingMode === "percent") spaces[i + 1] = worldLength === 0 && this.scalesBones() ? 0 : spacing;
      else if (worldLength === 0) spaces[i + 1] = 0;
      else spaces[i + 1] = ((spacingMode === "length" ? length + spacing : spacing) * worldLength) / length;
    }
  }

  private scalesBones(): boolean {
    return this.data.rotateMode === "chainScale";
  }

  private placeBones(positions: Float32Array): void {
    const { bones, data, spaces, lengths, rotateMix, translateMix } = this;
    let boneX = positions[0]!;
    let boneY = positions[1]!;
    const fromTip = data.offsetRotation === 0 && data.rotateMode === "chain";
    const { a: ta, b: tb, c: tc, d: td } = this.target.bone;
    // In a mirrored target the determinant is not positive, and the offset has to turn the other
    // way.
    const reflect = ta * td - tb * tc > 0 ? DEGREES_TO_RADIANS : -DEGREES_TO_RADIANS;
    const offsetRotation = data.offsetRotation * reflect;
    for (let i = 0, p = 3; i < bones.length; i++, p += 3) {
      const bone = bones[i]!;
      bone.worldX += (boneX - bone.worldX) * translateMix;
      bone.worldY += (boneY - bone.worldY) * translateMix;
      const x = positions[p]!;
      const y = positions[p + 1]!;
      const dx = x - boneX;
      const dy = y - boneY;
      const length = lengths[i]!;
      if (data.rotateMode === "chainScale" && length >= TOUCHING) {
        // With a bone 100 long, places 120 apart and a mix of 0.5, the factor is (1.2 - 1) * 0.5 +
        // 1 = 1.1.
        const s = (Math.sqrt(dx * dx + dy * dy) / length - 1) * rotateMix + 1;
        bone.a *= s;
        bone.c *= s;
      }
      boneX = x;
      boneY = y;
      if (rotateMix > 0) {
        let direction: number;
        // Places that coincide give no usable dx and dy, so the direction stored with the next
        // place serves instead.
        if (data.rotateMode === "tangent") direction = positions[p - 1]!;
        else if (spaces[i + 1]! < TOUCHING) direction = positions[p + 2]!;
        else direction = Math.atan2(dy, dx);
        let turn = direction - Math.atan2(bone.c, bone.a);
        // At a full rotateMix the next bone starts at this bone's turned tip instead of the place
        // on the path. At 0.5 it starts halfway between the two.
        if (fromTip) {
          const cos = Math.cos(turn);
          const sin = Math.sin(turn);
          boneX += (bone.data.length * (cos * bone.a - sin * bone.c) - dx) * rotateMix;
          boneY += (bone.data.length * (sin * bone.a + cos * bone.c) - dy) * rotateMix;
        } else {
          turn += offsetRotation;
        }
        bone.rotateWorld(wrapRadians(turn) * rotateMix);
      }
      // Only world values were changed, so whoever reads the applied local values next must
      // recompute them first.
      bone.appliedValid = false;
    }
  }

  toString(): string {
    return this.data.name;
  }
}
