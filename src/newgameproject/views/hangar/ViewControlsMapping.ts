/*
 * Constructing the view saves the settings and then shows the mapping for the input device in use,
 * and deallocating it restores them.
 */
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { MappingKind, restoreSettings, saveSettings, showMapping } from "../../menu/controls.ts";
import { GUIGameView } from "../../menu/GUIGameView.ts";
import { GUIDecoImages, NO_OFFER } from "../../shop/GUIDecoImages.ts";

const SCREEN = 2001;

function findKindInUse() {
  if (GameApp.device === "pad") return MappingKind.PAD;
  // A pointer counts as touch only on a handheld. On a desktop the same "pointer" gives the
  // keyboard mapping, as does any device other than a pad.
  return GameApp.device === "pointer" && GameManager.isHandheld ? MappingKind.TOUCH : MappingKind.KEYBOARD;
}

/**
 * Here the player changes the controls, the volume and the size of the game. Without "accept", all changes are lost.
 */
export class ViewControlsMapping extends GUIGameView {
  constructor() {
    super(ViewId.CONTROLS, SCREEN, { initialFocusName: "controls.accept" });
    GUIDecoImages.selectedItem = null;
    GUIDecoImages.selectedIndex = NO_OFFER;
    saveSettings();
    showMapping(findKindInUse());
  }

  override deallocate(): void {
    restoreSettings();
    super.deallocate();
  }
}
