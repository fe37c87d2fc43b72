import { GameManager } from "../../gamemanager/GameManager.ts";
import { GameView } from "../../gamemanager/views/GameView.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { registerGuiSounds } from "../sound/guiSounds.ts";
import { MusicManager } from "../sound/MusicManager.ts";

/** A full-screen menu. It ignores all input that it doesn't override, and shares its music with the other menus. */
export abstract class MenuView extends GameView {
  protected startSound(): void {
    registerGuiSounds();
    MusicManager.keepMenuMusic();
  }

  protected paintCentred(batch: Batch, image: Bitmap): void {
    const left = Math.trunc(GameManager.screenWidth / 2 - image.width / 2);
    const top = Math.trunc(GameManager.screenHeight / 2 - image.height / 2);
    Bitmap.drawBitmapScaled(batch, image, left, top, 1);
  }

  /** The pictures of a view are released when the next one is created, so there is no need to do it here. */
  override deallocate(): void {
    this._deallocateClass();
  }

  override update(): void {}
  override onBackKey(): void {}
  override paintGUI(_batch: Batch): void {}
}
