import type { BoneData } from "./BoneData.ts";
import { Color } from "./Color.ts";

/** How a slot's picture blends with what is behind it. Source and destination are OpenGL's factors. */
export interface BlendMode {
  readonly name: "normal" | "additive" | "multiply" | "screen";
  readonly source: number;
  readonly destination: number;
}

export const BlendMode = {
  normal: { name: "normal", source: 770, destination: 771 },
  additive: { name: "additive", source: 770, destination: 1 },
  multiply: { name: "multiply", source: 774, destination: 771 },
  screen: { name: "screen", source: 1, destination: 769 },
} as const satisfies Record<BlendMode["name"], BlendMode>;

/** The blend modes by their number in the file. */
export const BLEND_MODES: readonly BlendMode[] = [
  BlendMode.normal,
  BlendMode.additive,
  BlendMode.multiply,
  BlendMode.screen,
];

/** A place in the draw order that belongs to a bone and shows one attachment at a time. */
export class SlotData {
  readonly color = new Color();
  /** Null unless the slot tints dark and light parts separately. */
  darkColor: Color | null = null;
  /** The name, within the skin, of the attachment that is shown at rest. */
  attachmentName: string | null = null;
  blendMode: BlendMode = BlendMode.normal;

  constructor(
    readonly index: number,
    readonly name: string,
    readonly boneData: BoneData,
  ) {
    if (index < 0) throw new Error("index must be >= 0.");
    if (name == null) throw new Error("name cannot be null.");
    if (boneData == null) throw new Error("boneData cannot be null.");
  }
}
