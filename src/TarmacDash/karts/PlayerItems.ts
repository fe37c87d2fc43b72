import { VFX } from "../../gamemanager/animation/VFX.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { ItemKind } from "../gameobjects/PowerUpData.ts";
import { race } from "../race.ts";
import { playOneOf, raceSound } from "../raceSounds.ts";
import type { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import type { AICar } from "./AICar.ts";
import { CarriedItem } from "./CarriedItem.ts";
import { findShootTarget } from "./findShootTarget.ts";
import type { Kart } from "./Kart.ts";
import { Shield } from "./Shield.ts";

const SOUNDS_OF_SHOT = [raceSound.shot1, raceSound.shot2] as const;

/** The player's items: the one that his kart carries, the rival at which he aims, and the shield. */
export class PlayerItems {
  readonly shield = new Shield();
  /** The rival at which shots are aimed. */
  target: AICar | null = null;
  private readonly carried: CarriedItem;

  constructor(
    private readonly kart: Kart,
    place: Bone,
  ) {
    this.carried = new CarriedItem(place);
  }

  /** Puts up a new shield, as soon as the last one is gone. */
  updateShield(): void {
    const { kart, shield } = this;
    const { heldItem, itemReady } = kart;
    if (heldItem?.kind === ItemKind.shield && itemReady && !shield.isUp) {
      shield.raise(kart, heldItem.animation);
      kart.takeItem();
      endHint();
    }
    shield.update(kart.timeScale);
  }

  show(): void {
    const { heldItem, itemReady } = this.kart;
    this.carried.update(itemReady ? heldItem : null);
  }

  aim(): void {
    const { heldItem, itemReady } = this.kart;
    this.target = itemReady && heldItem?.kind === ItemKind.shootable ? findShootTarget(this.kart) : null;
  }

  use(segment: RoadSegment): void {
    const { kart } = this;
    const { heldItem, itemReady } = kart;
    if (!heldItem || !itemReady) return;
    endHint();
    if (heldItem.kind === ItemKind.dropable) {
      SoundRegistry.playSound(raceSound.drop, false);
      kart.releaseItem(segment, null);
    } else if (heldItem.kind === ItemKind.shootable) {
      playOneOf(SOUNDS_OF_SHOT);
      kart.showAround(VFX.MUZZLE);
      kart.releaseItem(RoadSegmentManager.segmentAhead(segment, 1), this.target);
    }
  }

  paint(batch: Batch): void {
    this.carried.paint(batch);
  }
}

/** Hides the hint for the item button, because the player has just used an item. */
function endHint() {
  if (race.hud) race.hud.itemHint = false;
}
