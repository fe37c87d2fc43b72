import type { BoneData } from "../BoneData.ts";
import type { SlotData } from "../SlotData.ts";

/** The settings that all constraints of a skeleton have in common. */
export abstract class ConstraintData {
  /** The constraint's place in the order in which all constraints are updated. */
  order = 0;
  skinRequired = false;

  constructor(readonly name: string) {
    if (name == null) throw new Error("name cannot be null.");
  }
}

/** One or two bones that reach for a target. */
export class IkConstraintData extends ConstraintData {
  readonly bones: BoneData[] = [];
  bendDirection = 1;
  compress = false;
  stretch = false;
  uniform = false;
  mix = 1;
  softness = 0;

  constructor(
    name: string,
    readonly target: BoneData,
  ) {
    super(name);
  }
}

/** Bones that copy the transform of a target. */
export class TransformConstraintData extends ConstraintData {
  readonly bones: BoneData[] = [];
  local = false;
  relative = false;
  offsetRotation = 0;
  offsetX = 0;
  offsetY = 0;
  offsetScaleX = 0;
  offsetScaleY = 0;
  offsetShearY = 0;
  rotateMix = 0;
  translateMix = 0;
  scaleMix = 0;
  shearMix = 0;

  constructor(
    name: string,
    readonly target: BoneData,
  ) {
    super(name);
  }
}

/** The modes of a path constraint in the order of their numbers in the file. */
export const POSITION_MODES = ["fixed", "percent"] as const;
export const SPACING_MODES = ["length", "fixed", "percent"] as const;
export const ROTATE_MODES = ["tangent", "chain", "chainScale"] as const;
type PositionMode = (typeof POSITION_MODES)[number];
type SpacingMode = (typeof SPACING_MODES)[number];
type RotateMode = (typeof ROTATE_MODES)[number];

/** Bones that lie along a path. */
export class PathConstraintData extends ConstraintData {
  readonly bones: BoneData[] = [];
  positionMode: PositionMode = "fixed";
  spacingMode: SpacingMode = "length";
  rotateMode: RotateMode = "tangent";
  offsetRotation = 0;
  position = 0;
  spacing = 0;
  rotateMix = 0;
  translateMix = 0;

  constructor(
    name: string,
    readonly target: SlotData,
  ) {
    super(name);
  }

  /** A position in percent doesn't grow with the skeleton, so its scale is 1. */
  getPositionScale(scale: number): number {
    return this.positionMode === "fixed" ? scale : 1;
  }

  getSpacingScale(scale: number): number {
    return this.spacingMode === "percent" ? 1 : scale;
  }
}
