/*
 * Watches the children of a basket and fires a switch when enough of them are gone. The children
 * are counted once at initialization, and each update compares their current number with the
 * condition from the settings. When it is met, the basket turns on the switch that has entered
 * itself in switchToActivate, or reports that there is none, and removes itself in either case.
 */
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { EntitySwitch } from "../../gamemanager/entity/EntityWorld.ts";
import { followBone, followParent } from "../../gamemanager/entity/family.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Debug, ReportKind } from "../../platform/Debug.ts";
import { bool } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";

const REWARD_BASKET_TYPE = 113;

export const rewardBasketSettings = new Settings({
  /** "zeroChildren" waits until all presents are gone, "reduceChildren" until the first one is. */
  triggerCondition: optional(text, "zeroChildren"),
  removeChildrenOnDie: optional(bool, true),
});

/** Activates a switch once its presents have been taken away. */
export class RewardBasket extends BoxObject {
  switchToActivate: EntitySwitch | null = null;
  private readonly settings: ReturnType<typeof rewardBasketSettings.read>;
  private initialChildCount = 0;

  constructor(record: EntityMapInfo) {
    super(REWARD_BASKET_TYPE, record);
    this.settings = record.read(rewardBasketSettings);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    // The number to compare with for "reduceChildren". Presents attached later don't raise it.
    this.initialChildCount = this.children.size;
  }

  override update(): void {
    if (this.parentBone) followBone(this, this.parentBone);
    if (!this.isPlundered()) return;
    if (this.switchToActivate) this.switchToActivate.switchOn();
    else this.reportMissingSwitch();
    this.setRemove(true);
  }

  /** Reports the mistake in a dialog. Release all keys first, because the dialog would swallow their release. */
  private reportMissingSwitch(): void {
    KeyboardController.releaseAll();
    Debug.reportGameError(`${this.name}: Switch Missing`, ReportKind.DIALOG);
  }

  private isPlundered(): boolean {
    const { triggerCondition } = this.settings;
    // A basket that has no presents from the start meets this condition in its first update.
    if (triggerCondition === "zeroChildren") return this.children.size === 0;
    // With 3 presents at the start, this is true as soon as 2 are left. Any other condition text
    // leaves the basket waiting.
    return triggerCondition === "reduceChildren" && this.children.size < this.initialChildCount;
  }

  /** The presents turn with the basket, too. */
  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (dx !== 0 || dy !== 0 || angle !== 0) followParent(this, dx, dy, sine, cosine, angle);
  }

  override removeChildren(): void {
    // Must come before the base method: presents that are released first are no longer children
    // when it runs, so they outlast the basket.
    if (!this.settings.removeChildrenOnDie) this.releaseAllChildren();
    super.removeChildren();
  }
}

MapEntityFactory.register({
  name: "REWARDBASKET",
  settings: [rewardBasketSettings],
  create: (_map, description) => new RewardBasket(description),
});
