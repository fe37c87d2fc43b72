import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { makeFigure, paintFigure } from "../../../gamemanager/gui/figures.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../../skeletal/AnimationEventListener.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { GunUnlockedByPartsScreen } from "../../crates/GunUnlockedByPartsScreen.ts";
import * as LootCrate from "../../crates/LootCrate.ts";
import { OpenCardScreen } from "../../crates/OpenCardScreen.ts";
import { OpenCrateScreen } from "../../crates/OpenCrateScreen.ts";
import { opening } from "../../crates/opening.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { GUIGameView } from "../../menu/GUIGameView.ts";
import { GunAndMeleeItems } from "../../shop/GunAndMeleeItems.ts";
import { itemTable } from "../../shop/itemTable.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";

const SCREEN = 2013;
const BURST_SCALE = 3;
/**
 * How long the view waits before it plays the sound of a crate. If the player has just bought the crate, he has heard
 * that sound already.
 */
const SECONDS_TO_SOUND = 0.2;

function makeLight(listener: AnimationEventListener) {
  const light = SharedAssets.loadAdditiveVfxSkeletons(false);
  if (!light) throw new Error("A crate can't be opened without the effects of light.");
  return makeFigure(listener, light, 0, 0);
}

/** Opens a crate: it jumps, three cards appear, and the view shows each weapon that is now complete. */
export class ViewOpenCrate extends GUIGameView implements AnimationEventListener {
  private readonly loot: readonly LootCrate.Loot[];
  private readonly burst = makeLight(this);
  private burstActive = false;
  private readonly openSoundTimer = new Timer(SECONDS_TO_SOUND);

  constructor() {
    super(ViewId.OPEN_CRATE, SCREEN);
    const { rarity, count } = opening.kind;
    if (count.value <= 0) {
      this.loot = [];
      return;
    }
    // Give the player everything before he sees it, and only then take the crate. Nothing is lost if he closes the
    // page, or if the browser's storage is full.
    this.loot = LootCrate.draw(rarity, opening.isFirst);
    count.value--;
    this.showScreen(new OpenCrateScreen(this, rarity, this.startBurst));
    if (!opening.isBought) this.openSoundTimer.activate();
  }

  private readonly startBurst = (x: number, y: number): void => {
    const isLegendary = opening.kind.rarity === "Legendary";
    this.burst.skeleton.setPosition(x, y);
    this.burst.skeleton.getRootBone()?.setUniformScale(BURST_SCALE);
    this.burst.begin(PlatformService.getAnimID(isLegendary ? "_boxOpenVIP" : "_boxOpen"), 1);
    this.burstActive = true;
  };

  override update(): void {
    super.update();
    // If the player has no crate, go on to the shop's shelf.
    if (this.loot.length === 0) GameGlobals.requestViewChange(opening.kind.shelf);
    if (this.burstActive) this.burst.update();
    if (!this.openSoundTimer.update(1)) return;
    this.openSoundTimer.deactivate();
    SoundRegistry.playSound(guiSound.bought);
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    if (this.burstActive) paintFigure(batch, this.burst);
  }

  /** The burst of light hides that the crate is replaced by the cards. */
  onAnimationEvent(): void {
    this.currentScreen.onExit();
    this.showScreen(new OpenCardScreen(this, this.loot, this.showGunUnlockScreen));
  }

  onAnimationComplete(): void {
    this.burstActive = false;
  }

  /** Returns the weapons in the crate that are complete, even if the player had them before. */
  private collectCompletedWeapons(): readonly string[] {
    const ids = new Set(this.loot.map(({ itemId }) => itemId));
    return [...ids].filter((id) => {
      const item = itemTable.get(id);
      return item instanceof GunAndMeleeItems && item.purchased;
    });
  }

  private readonly showGunUnlockScreen = (): void => {
    const completedWeapons = this.collectCompletedWeapons();
    if (completedWeapons.length === 0) {
      this.leave();
      return;
    }
    this.currentScreen.onExit();
    this.showScreen(new GunUnlockedByPartsScreen(this, completedWeapons, this.leave));
  };

  private readonly leave = (): void => {
    if (opening.returnViewId >= ViewId.CRATES && opening.returnViewId <= ViewId.CRATES_RARE)
      ViewBackStack.pop();
    GameGlobals.requestViewChange(opening.kind.shelf);
  };

  override onBackKey(): void {
    this.currentScreen.onBackKey();
  }
}
