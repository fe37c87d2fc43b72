/*
 * Shows one picture and waits for the player to react. A released pointer or key only sets a flag,
 * and the next update turns it into a request for the view that chooseLevelView names at that
 * moment.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { loadImage } from "../../assets/looseLoading.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { chooseLevelView } from "../../levels/playView.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { MenuView } from "../MenuView.ts";

/** Explains the whole race in one picture. Any key or tap leads on to the levels. */
export class HtmlSupportView extends MenuView {
  private readonly picture = loadImage("Images/GUI/raceHelp/picture.png");
  private isLeft = false;

  constructor() {
    super();
    this.id = ViewId.HELP_PICTURE;
  }

  override update(): void {
    if (!this.isLeft) return;
    // Clear the flag before the request, so that one release asks for one change even if update
    // runs again.
    this.isLeft = false;
    GameGlobals.requestViewChange(chooseLevelView());
  }

  override paintGUI(batch: Batch): void {
    this.paintCentred(batch, this.picture);
  }

  override pointerReleased(): void {
    SoundRegistry.playSound(guiSound.click);
    this.isLeft = true;
  }

  override keyReleased(): void {
    this.isLeft = true;
  }
}
