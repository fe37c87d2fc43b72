import { Color } from "./Color.ts";

/** Which of its parent's transforms a bone inherits. The values are the numbers in the file. */
export const TransformMode = {
  normal: 0,
  onlyTranslation: 1,
  noRotationOrReflection: 2,
  noScale: 3,
  noScaleOrReflection: 4,
} as const;
export type TransformMode = (typeof TransformMode)[keyof typeof TransformMode];

/** A bone as it was drawn: its place in the hierarchy and its pose at rest. */
export class BoneData {
  length = 0;
  x = 0;
  y = 0;
  /** Degrees, anticlockwise. */
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  shearX = 0;
  shearY = 0;
  transformMode: TransformMode = TransformMode.normal;
  skinRequired = false;
  readonly color = new Color(0.61, 0.61, 0.61, 1);

  constructor(
    readonly index: number,
    readonly name: string,
    readonly parent: BoneData | null,
  ) {
    if (index < 0) throw new Error("index must be >= 0.");
    if (name == null) throw new Error("name cannot be null.");
  }
}
