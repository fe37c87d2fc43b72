/*
 * Runs a short cycle of flash and pause for each hit that is accepted. The method start lights a
 * patch or reddens the owner, and update, called once per step, ends the flash and restores both.
 * Two timers hold the state, and at most one of them is active.
 */
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Attachment } from "../../skeletal/Attachment.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { Color } from "../../skeletal/Color.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import { findNearestBone } from "./findNearestBone.ts";

const FLASH = 0.032;
const PAUSE = 1 / 30;
const HIT_COLOR = new Color(0.7, 0, 0, 1);
const NO_TINT = new Color();

/** Shows a hit: the patch nearest to it lights up, or the whole figure turns red where it has no patches. */
export class HitFlash {
  private readonly flashTimer = new Timer(FLASH);
  private readonly pauseTimer = new Timer(PAUSE);
  private readonly slots: readonly Slot[];
  private readonly bones: readonly Bone[];
  private readonly pictures: readonly (Attachment | null)[];

  constructor(private readonly owner: Entity) {
    const skeleton = owner.gameSkeleton?.skeleton;
    this.slots = skeleton?.slots.filter(({ data }) => data.name.includes("slotImpact")) ?? [];
    this.bones = this.slots.map(({ bone }) => bone);
    // Remembers the pictures before hidePatches clears them; afterwards the slots no longer know
    // what to show.
    this.pictures = this.slots.map(({ attachment }) => attachment);
    this.hidePatches();
  }

  start(source: Entity | null): void {
    // Hits during a flash or its pause are dropped, so steady fire flickers about every 0.065
    // seconds instead of glowing constantly.
    if (this.flashTimer.active || this.pauseTimer.active) return;
    this.flashTimer.activate();
    const nearest = findNearestBone(this.bones, source);
    const slot = this.slots[nearest];
    if (slot) slot.attachment = this.pictures[nearest] ?? null;
    else this.owner.tintColor.setColor(HIT_COLOR);
  }

  update(): void {
    // Checked before the flash, so a pause that begins in this step isn't shortened by it.
    if (this.pauseTimer.update(1)) this.pauseTimer.deactivate();
    if (!this.flashTimer.update(1)) return;
    this.flashTimer.deactivate();
    this.pauseTimer.activate();
    this.owner.tintColor.setColor(this.owner.mapInfo?.tintColor ?? NO_TINT);
    this.hidePatches();
  }

  private hidePatches(): void {
    for (const slot of this.slots) slot.attachment = null;
  }
}
