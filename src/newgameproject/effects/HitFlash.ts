import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Attachment } from "../../skeletal/attachments/Attachment.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { Color, type ColorValue } from "../../skeletal/Color.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import { findNearestBone } from "./findNearestBone.ts";

const FLASH = 0.05;
/** Seconds between two flashes. More than three flashes per second on something big could harm sensitive players. */
const PAUSE = 0.3;

/** The part of a figure's own colours that always stays, or it would turn black. */
const KEPT = 0.4;

const hitColor = new Color(0.7, 0, 0, 1);

/**
 * Shows a hit. The nearest patch of the figure lights up. A figure without patches turns red as a whole, and fades back
 * during the pause that follows.
 */
export class HitFlash extends Part {
  private readonly hitFlashTimer = new Timer(FLASH);
  private readonly hitFlashCooldown = new Timer(PAUSE);
  private readonly impactSlots: readonly Slot[];
  private readonly bones: readonly Bone[];
  private readonly pictures: readonly (Attachment | null)[];
  private readonly tint = new Color();

  constructor(owner: Entity) {
    super();
    const skeleton = owner.gameSkeleton?.skeleton;
    this.impactSlots = skeleton?.slots.filter(({ data }) => data.name.includes("slotImpact")) ?? [];
    this.bones = this.impactSlots.map(({ bone }) => bone);
    this.pictures = this.impactSlots.map(({ attachment }) => attachment);
    this.hidePatches();
  }

  start(source: Entity | null): void {
    if (this.hitFlashTimer.active || this.hitFlashCooldown.active) return;
    this.hitFlashTimer.activate();
    const nearest = findNearestBone(this.bones, source);
    const slot = this.impactSlots[nearest];
    if (slot) slot.attachment = this.pictures[nearest] ?? null;
  }

  update(): void {
    if (this.hitFlashCooldown.update(1)) this.hitFlashCooldown.deactivate();
    if (!this.hitFlashTimer.update(1)) return;
    this.hitFlashTimer.deactivate();
    this.hitFlashCooldown.activate();
    this.hidePatches();
  }

  /** Returns the colour with which the whole figure is tinted now. */
  getTint(usual: Readonly<ColorValue>): Readonly<ColorValue> {
    const { hitFlashTimer, hitFlashCooldown, impactSlots, tint } = this;
    if (impactSlots.length > 0 || !(hitFlashTimer.active || hitFlashCooldown.active)) return usual;
    const faded = Utility.lerp(KEPT, 1, hitFlashCooldown.count / hitFlashCooldown.limit);
    return tint.set(
      Utility.lerp(hitColor.r, usual.r, faded),
      Utility.lerp(hitColor.g, usual.g, faded),
      Utility.lerp(hitColor.b, usual.b, faded),
      Utility.lerp(hitColor.a, usual.a, faded),
    );
  }

  override comeBack(): void {
    this.hidePatches();
  }

  private hidePatches(): void {
    for (let index = 0; index < this.impactSlots.length; index++) this.impactSlots[index]!.attachment = null;
  }
}
