import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import type { GuiSubGameView } from "../../../gamemanager/views/GuiSubGameView.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { flight } from "../../flight/flight.ts";
import { HUDManager } from "../../hud/HUDManager.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { gunTry } from "../../shop/gunTry.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { ViewGameplay } from "./ViewGameplay.ts";

const PAUSE_DIALOG = 2022;
const EXIT = 1;

/** A flight to try a gun. The player can't lose, and leaves when he has seen enough. */
export class ViewGunTry extends ViewGameplay {
  constructor() {
    LevelInfo.selectStoryMode();
    super();
    this.id = ViewId.GUN_TRY;
  }

  /** There is no count-down, no result and no end. */
  override makeOverlays(): void {
    super.makeOverlays();
    flight.overlays.clear();
    flight.isShielded = true;
  }

  protected override makeHud(): HUDManager {
    return new HUDManager(false);
  }

  override pause(): void {
    if (flight.screens.currentScreen || this.subViews.size > 0) return;
    this.steering.rest();
    MusicManager.hold();
    // Stop the sounds, or a stream of fire would go on roaring behind the question.
    SoundRegistry.stopAllBut(guiSound.click);
    PlatformService.showDialogBox(PAUSE_DIALOG, "PAUSED", "PAUSED GAME", ["Resume", " Exit"], null);
  }

  override removeSubView(subView: GuiSubGameView): void {
    super.removeSubView(subView);
    MusicManager.letGo();
    this.steering.resume();
  }

  override userSelection(code: number, choice: number, params: unknown): void {
    if (code !== PAUSE_DIALOG || choice !== EXIT) {
      super.userSelection(code, choice, params);
      return;
    }
    ScoreManager.loseLevelCoins();
    GameGlobals.requestViewChange(gunTry.returnViewId);
  }

  /** Shows the gun in the armoury again. */
  override deallocate(): void {
    super.deallocate();
    // The view is only created again after missing files have loaded, so the same flight follows.
    if (GameManager.isViewRemade) return;
    GUIDecoImages.selectedItem = gunTry.triedGunName;
    gunTry.triedGunName = null;
  }
}
