import type { Animation } from "./animation/Animation.ts";
import type { EventData } from "./animation/EventData.ts";
import type { Skin } from "./attachments/Skin.ts";
import type { BoneData } from "./BoneData.ts";
import type {
  IkConstraintData,
  PathConstraintData,
  TransformConstraintData,
} from "./constraints/ConstraintData.ts";
import type { SlotData } from "./SlotData.ts";

/** The data that all instances of one skeleton share. */
export class SkeletonData {
  name: string | null = null;
  /** Parents come before their children, so the first bone is the root. */
  readonly bones: BoneData[] = [];
  /** In drawing order, from back to front. */
  readonly slots: SlotData[] = [];
  readonly skins: Skin[] = [];
  defaultSkin: Skin | null = null;
  readonly events: EventData[] = [];
  readonly animations: Animation[] = [];
  readonly ikConstraints: IkConstraintData[] = [];
  readonly transformConstraints: TransformConstraintData[] = [];
  readonly pathConstraints: PathConstraintData[] = [];
  hash: string | null = null;
  version: string | null = null;
  imagesPath: string | null = null;
  audioPath: string | null = null;
  /** True if an animation that is replaced puts back what it has moved. Otherwise its last pose stays. */
  mixOut = false;

  findAnimation(name: string): Animation | null {
    if (name == null) throw new Error("animationName cannot be null.");
    return this.animations.find((animation) => animation.name === name) ?? null;
  }

  findAnimationById(id: number): Animation | null {
    for (let i = 0; i < this.animations.length; i++) {
      const animation = this.animations[i]!;
      if (animation.id === id) return animation;
    }
    return null;
  }

  findSkin(name: string): Skin | null {
    if (name == null) throw new Error("skinName cannot be null.");
    return this.skins.find((skin) => skin.name === name) ?? null;
  }

  findSlot(name: string): SlotData | null {
    if (name == null) throw new Error("slotName cannot be null.");
    return this.slots.find((slot) => slot.name === name) ?? null;
  }

  toString(): string {
    return String(this.name);
  }
}
