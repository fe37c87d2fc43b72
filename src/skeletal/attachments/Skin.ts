import type { BoneData } from "../BoneData.ts";
import type { ConstraintData } from "../constraints/ConstraintData.ts";
import type { Attachment } from "./Attachment.ts";

export interface SkinEntry {
  readonly slotIndex: number;
  readonly name: string;
  attachment: Attachment;
}

/** The attachments of a skeleton by slot and name, in the order in which they were added. */
export class Skin {
  readonly bones: BoneData[] = [];
  readonly constraints: ConstraintData[] = [];
  private readonly entries: SkinEntry[] = [];
  private readonly bySlot: Map<string, SkinEntry>[] = [];

  constructor(readonly name: string) {
    if (name == null) throw new Error("name cannot be null.");
  }

  /** Sets an attachment. An entry that is set again keeps its place in the order. */
  setAttachment(slotIndex: number, name: string, attachment: Attachment): void {
    if (slotIndex < 0) throw new Error("slotIndex must be >= 0.");
    if (attachment == null) throw new Error("attachment cannot be null.");
    while (this.bySlot.length <= slotIndex) this.bySlot.push(new Map());
    const names = this.bySlot[slotIndex];
    const known = names?.get(name);
    if (known) {
      known.attachment = attachment;
      return;
    }
    const entry = { slotIndex, name, attachment };
    this.entries.push(entry);
    names?.set(name, entry);
  }

  getAttachment(slotIndex: number, name: string): Attachment | null {
    if (slotIndex < 0) throw new Error("slotIndex must be >= 0.");
    return this.bySlot[slotIndex]?.get(name)?.attachment ?? null;
  }

  getAttachments(): Attachment[] {
    return this.entries.map(({ attachment }) => attachment);
  }

  /** Appends to `list` all attachments that the slot can show. */
  getAttachmentsForSlot(slotIndex: number, list: SkinEntry[]): void {
    list.push(...(this.bySlot[slotIndex]?.values() ?? []));
  }

  /** Returns all attachments of the skin, each with its slot. */
  getEntries(): readonly SkinEntry[] {
    return this.entries;
  }
}
