/*
 * Builds the bones, slots and constraints of one figure from shared data and keeps the state that
 * belongs to this figure alone. Bones and slots stand at the same index as their data, and lookups
 * between the two rely on that. Setters for position, scale and flip only store values;
 * `updateWorldTransform` must run afterwards to bring them into the bones. Attachments are looked
 * up in the default skin, by slot index and name.
 */
import { ArrayList } from "../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import type { Attachment } from "./attachments/Attachment.ts";
import { BoundingBoxAttachment } from "./attachments/BoundingBoxAttachment.ts";
import { Bone } from "./Bone.ts";
import { Color, type ColorValue } from "./Color.ts";
import { IkConstraint } from "./constraints/IkConstraint.ts";
import { PathConstraint } from "./constraints/PathConstraint.ts";
import { TransformConstraint } from "./constraints/TransformConstraint.ts";
import { UpdateOrder } from "./constraints/UpdateOrder.ts";
import { createSkeletonButton, type SkeletonButton } from "./SkeletonButton.ts";
import type { SkeletonData } from "./SkeletonData.ts";
import { Slot } from "./Slot.ts";

/** One figure that can be posed, moved and drawn. */
export class Skeleton {
  /**
   * In the order of the data, so parents come before their children.
   */
  readonly bones: Bone[] = [];
  readonly slots: Slot[] = [];
  /** The slots in their current drawing order. */
  readonly drawOrder: Slot[] = [];
  readonly ikConstraints: IkConstraint[];
  readonly transformConstraints: TransformConstraint[];
  readonly pathConstraints: PathConstraint[];
  readonly color = new Color();
  /**
   * A flip mirrors the figure around its own position: with x = 100, a root at 10 moves from 110
   * to 90.
   */
  flipX = false;
  flipY = false;
  /** Only bones that ignore their parent's scale or rotation use these two. */
  scaleX = 1;
  scaleY = 1;
  x = 0;
  y = 0;
  /** One button for each hit area, or null if there is no default skin. */
  boundingBoxButtons: ArrayList<SkeletonButton> | null = null;
  private readonly slotsByName = new DictionaryKeyValue<string, Slot>();
  /**
   * Filled together with the buttons. If one hit area is listed under several slots, the last one
   * is kept.
   */
  private readonly boundingBoxSlots = new Map<BoundingBoxAttachment, Slot>();
  /**
   * Created before the constructor's body runs, when the lists are still empty, so it must be
   * rebuilt once they are filled.
   */
  private readonly updateOrder = new UpdateOrder(this);

  constructor(readonly data: SkeletonData) {
    if (data == null) throw new Error("data cannot be null.");
    for (const boneData of data.bones) {
      // The parent must already be in `bones`. If it came later in the data, this bone would be
      // left without a parent and without an error.
      const parent = boneData.parent ? (this.bones[boneData.parent.index] ?? null) : null;
      const bone = new Bone(boneData, this, parent);
      parent?.children.push(bone);
      this.bones.push(bone);
    }
    for (const slotData of data.slots) {
      const slot = new Slot(slotData, this.bones[slotData.boneData.index]!);
      this.slots.push(slot);
      this.slotsByName.put(slotData.name, slot);
      this.drawOrder.push(slot);
    }
    // Constraints receive the skeleton itself, so they are made after all bones and slots exist.
    this.ikConstraints = data.ikConstraints.map((constraint) => new IkConstraint(constraint, this));
    this.transformConstraints = data.transformConstraints.map(
      (constraint) => new TransformConstraint(constraint, this),
    );
    this.pathConstraints = data.pathConstraints.map((constraint) => new PathConstraint(constraint, this));
    // Needs the finished lists of bones and constraints.
    this.updateCache();
    this.buildBoundingBoxButtons();
  }

  /**
   * Makes a new list on each call. Without a default skin it returns early and leaves
   * `boundingBoxButtons` as it was.
   */
  buildBoundingBoxButtons(): void {
    const { defaultSkin } = this.data;
    if (!defaultSkin) return;
    const buttons = new ArrayList<SkeletonButton>();
    for (const { attachment, slotIndex } of defaultSkin.getEntries()) {
      if (!(attachment instanceof BoundingBoxAttachment)) continue;
      // The slot is stored before the button is made, so the button's maker can already call
      // `getBoundingBoxSlot`.
      this.boundingBoxSlots.set(attachment, this.slots[slotIndex]!);
      buttons.add(createSkeletonButton(attachment, this));
    }
    this.boundingBoxButtons = buttons;
  }

  /** Returns the slot that can show this hit area. */
  getBoundingBoxSlot(attachment: BoundingBoxAttachment): Slot | null {
    return this.boundingBoxSlots.get(attachment) ?? null;
  }

  /**
   * Relies on parents coming first in the data; null if there are no bones.
   */
  getRootBone(): Bone | null {
    return this.bones[0] ?? null;
  }

  findBone(name: string): Bone | null {
    if (name == null) throw new Error("boneName cannot be null.");
    // Searches from the start, so the first of two bones with the same name wins.
    for (const bone of this.bones) if (bone.data.name === name) return bone;
    return null;
  }

  findSlot(name: string): Slot | null {
    if (name == null) throw new Error("slotName cannot be null.");
    for (const slot of this.slots) {
      if (slot.data.name === name) return slot;
    }
    return null;
  }

  /** Finds a slot without a search. If two slots share a name, `findSlot` returns the first and this the last. */
  lookupSlot(name: string): Slot | null {
    if (name == null) throw new Error("slotName cannot be null.");
    return this.slotsByName.get(name);
  }

  getAttachment(slotName: string, name: string): Attachment | null {
    // Searches the shared data, not this figure's slots; only the index is needed.
    const slot = this.data.findSlot(slotName);
    if (!slot) throw new Error(`Slot not found: ${slotName}`);
    return this.getAttachmentByIndex(slot.index, name);
  }

  getAttachmentByIndex(slotIndex: number, name: string): Attachment | null {
    if (name == null) throw new Error("attachmentName cannot be null.");
    const { defaultSkin } = this.data;
    // Without a default skin nothing can be found, whatever the name.
    return defaultSkin ? defaultSkin.getAttachment(slotIndex, name) : null;
  }

  /**
   * Null empties the slot. An unknown slot or attachment throws before the slot is touched, so it
   * keeps what it showed.
   */
  setAttachment(slotName: string, attachmentName: string | null): void {
    const slot = this.findSlot(slotName);
    if (!slot) throw new Error(`Slot not found: ${slotName}`);
    if (attachmentName === null) {
      slot.setAttachment(null);
      return;
    }
    const attachment = this.getAttachmentByIndex(slot.data.index, attachmentName);
    if (!attachment) throw new Error(`Attachment not found: ${attachmentName}, for slot: ${slotName}`);
    slot.setAttachment(attachment);
  }

  setColor(color: Readonly<ColorValue>): void {
    if (color == null) throw new Error("color cannot be null.");
    this.color.setColor(color);
  }

  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  setX(x: number): void {
    this.x = x;
  }

  setY(y: number): void {
    this.y = y;
  }

  setScale(scaleX: number, scaleY: number): void {
    this.scaleX = scaleX;
    this.scaleY = scaleY;
  }

  setFlipX(flipX: boolean): void {
    this.flipX = flipX;
  }

  setFlipY(flipY: boolean): void {
    this.flipY = flipY;
  }

  setFlip(flipX: boolean, flipY: boolean): void {
    this.flipX = flipX;
    this.flipY = flipY;
  }

  /**
   * Assigns nothing to the figure's own position, scale, flip or colour.
   */
  setToSetupPose(): void {
    this.setBonesToSetupPose();
    this.setSlotsToSetupPose();
  }

  /**
   * Constraints are reset here too, as part of the bones' pose.
   */
  setBonesToSetupPose(): void {
    for (let i = 0; i < this.bones.length; i++) this.bones[i]!.setToSetupPose();
    resetAll(this.ikConstraints);
    resetAll(this.transformConstraints);
    resetAll(this.pathConstraints);
  }

  setSlotsToSetupPose(): void {
    this.resetDrawOrder();
    for (let i = 0; i < this.slots.length; i++) this.slots[i]!.setToSetupPose();
  }

  resetDrawOrder(): void {
    // Overwrites the entries in place, so code that holds `drawOrder` sees the change. Both lists
    // have one entry for each slot, so none is left over: slots 2, 0, 1 become 0, 1, 2.
    for (let i = 0; i < this.slots.length; i++) this.drawOrder[i] = this.slots[i]!;
  }

  /** Works out again in which order bones and constraints are posed. */
  updateCache(): void {
    // The constructor calls this once, after the constraints are made.
    this.updateOrder.rebuild();
  }

  /** Turns the local poses of all bones into their places in the world. */
  updateWorldTransform(): void {
    // Uses the order from the last `updateCache`.
    this.updateOrder.run();
  }

  toString(): string {
    // A skeleton without a name gives the text "null".
    return String(this.data.name);
  }
}

/**
 * Asks only for the one method, so all three kinds of constraint can share this loop.
 */
function resetAll(constraints: readonly { setToSetupPose(): void }[]): void {
  for (let i = 0; i < constraints.length; i++) constraints[i]!.setToSetupPose();
}
