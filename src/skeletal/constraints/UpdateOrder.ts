/*
 * Works out once in which sequence bones and constraints have to be updated, and then replays that
 * list for each pose. Rebuilding walks the constraints by their order number, places the bones
 * that each one needs, then the constraint, and finally the bones that are left. The sorted flag
 * on a bone means that it needs no further entry for now; clearing it below a moved bone makes the
 * children follow the constraint. Nothing runs until the list is built, and it reflects the skins
 * and attachments of that moment.
 */
import { PathAttachment } from "../attachments/PathAttachment.ts";
import type { Skin, SkinEntry } from "../attachments/Skin.ts";
import type { Bone } from "../Bone.ts";
import type { IkConstraint } from "./IkConstraint.ts";
import type { PathConstraint } from "./PathConstraint.ts";
import type { TransformConstraint } from "./TransformConstraint.ts";

interface Updatable {
  update(): void;
}

interface Posed {
  readonly bones: readonly Bone[];
  readonly ikConstraints: readonly IkConstraint[];
  readonly transformConstraints: readonly TransformConstraint[];
  readonly pathConstraints: readonly PathConstraint[];
  readonly data: { readonly defaultSkin: Skin | null };
}

/**
 * The order in which a skeleton's bones and constraints are posed. A constraint comes after the bones that it reads,
 * and before the children of the bones that it moves.
 */
export class UpdateOrder {
  private readonly entries: Updatable[] = [];
  /** Bones that a constraint moves before their own turn. Their local poses are applied first. */
  private readonly resetBones: Bone[] = [];

  constructor(private readonly skeleton: Posed) {}

  run(): void {
    const { entries, resetBones } = this;
    // This has to precede all entries: a constraint that adds to a bone's applied values would
    // otherwise build on the result of the previous run.
    for (let i = 0; i < resetBones.length; i++) resetBones[i]!.applyLocalPose();
    for (let i = 0; i < entries.length; i++) entries[i]!.update();
  }

  rebuild(): void {
    const { bones, ikConstraints, transformConstraints, pathConstraints } = this.skeleton;
    this.entries.length = 0;
    this.resetBones.length = 0;
    for (const bone of bones) {
      // A bone that requires a skin starts out as sorted, so sortBone passes over it, and
      // sortReset skips it as inactive. It therefore never gets an entry.
      bone.sorted = bone.data.skinRequired;
      bone.active = !bone.sorted;
    }
    const count = ikConstraints.length + transformConstraints.length + pathConstraints.length;
    // Order numbers should be unique and lie between 0 and count - 1. A gap is passed over, but of
    // two constraints with the same number only one would be placed.
    for (let order = 0; order < count; order++) {
      const ik = ikConstraints.find((constraint) => constraint.data.order === order);
      if (ik) {
        this.sortIkConstraint(ik);
        continue;
      }
      const transform = transformConstraints.find((constraint) => constraint.data.order === order);
      if (transform) {
        this.sortTransformConstraint(transform);
        continue;
      }
      const path = pathConstraints.find((constraint) => constraint.data.order === order);
      if (path) this.sortPathConstraint(path);
    }
    for (const bone of bones) this.sortBone(bone);
  }

  private sortBone(bone: Bone): void {
    if (bone.sorted) return;
    // Parents go first because a child's world transform builds on its parent's.
    if (bone.parent) this.sortBone(bone.parent);
    bone.sorted = true;
    this.entries.push(bone);
  }

  private sortReset(bones: Bone[]): void {
    for (const bone of bones) {
      if (!bone.active) continue;
      // A bone that was already placed is cleared together with its descendants and can so get a
      // second entry, this time after the constraint that moved its ancestor.
      if (bone.sorted) this.sortReset(bone.children);
      bone.sorted = false;
    }
  }

  private sortIkConstraint(constraint: IkConstraint): void {
    constraint.active = constraint.target.active && !constraint.data.skinRequired;
    if (!constraint.active) return;
    this.sortBone(constraint.target);
    const first = constraint.bones[0];
    const last = constraint.bones[constraint.bones.length - 1];
    if (!first || !last) return;
    this.sortBone(first);
    // The constraint poses the last bone itself, perhaps before that bone has had any update, so
    // its local pose must be applied up front.
    if (last !== first && !this.entries.includes(last)) this.resetBones.push(last);
    this.entries.push(constraint);
    this.sortReset(first.children);
    // Marked as placed because the constraint has posed it. For a limb of upper and lower with a
    // hand below, the list reads upper, constraint, hand, and lower gets no entry of its own.
    last.sorted = true;
  }

  private sortTransformConstraint(constraint: TransformConstraint): void {
    constraint.active = constraint.target.active && !constraint.data.skinRequired;
    if (!constraint.active) return;
    this.sortBone(constraint.target);
    for (const bone of constraint.bones) {
      // In world mode the constraint adjusts a finished world matrix, so the bone itself comes
      // first. In local mode it computes that matrix itself and needs only the parent.
      if (!constraint.data.local) {
        this.sortBone(bone);
        continue;
      }
      if (bone.parent) this.sortBone(bone.parent);
      if (!this.entries.includes(bone)) this.resetBones.push(bone);
    }
    this.entries.push(constraint);
    this.sortMovedBones(constraint.bones);
  }

  private sortPathConstraint(constraint: PathConstraint): void {
    const slot = constraint.target;
    constraint.active = slot.bone.active && !constraint.data.skinRequired;
    if (!constraint.active) return;
    const entries: SkinEntry[] = [];
    // Paths of the default skin count even while not shown, so the order still holds when the slot
    // switches to one of them.
    this.skeleton.data.defaultSkin?.getAttachmentsForSlot(slot.data.index, entries);
    for (const { attachment } of entries) {
      if (attachment instanceof PathAttachment) this.sortPathConstraintAttachment(attachment, slot.bone);
    }
    if (slot.attachment instanceof PathAttachment)
      this.sortPathConstraintAttachment(slot.attachment, slot.bone);
    for (const bone of constraint.bones) this.sortBone(bone);
    this.entries.push(constraint);
    this.sortMovedBones(constraint.bones);
  }

  private sortMovedBones(bones: Bone[]): void {
    for (const bone of bones) this.sortReset(bone.children);
    // A second loop is needed because a listed bone may be the child of another, whose reset would
    // clear the mark again.
    for (const bone of bones) bone.sorted = true;
  }

  private sortPathConstraintAttachment(path: PathAttachment, slotBone: Bone): void {
    const { bones } = path;
    if (!bones) {
      this.sortBone(slotBone);
      return;
    }
    // The array holds runs of a count followed by that many bone indices: 2, 4, 7, 1, 3 means
    // bones 4 and 7, then bone 3.
    for (let i = 0; i < bones.length; ) {
      const last = i + bones[i]!;
      for (i++; i <= last; i++) {
        const bone = this.skeleton.bones[bones[i]!];
        if (bone) this.sortBone(bone);
      }
    }
  }
}
