/*
 * Paints the title picture with one line of text over it that names the current level. Picture,
 * font and text are fetched once when the view is created, so a level chosen afterwards doesn't
 * change the words.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { loadFont, loadImage } from "../assets/looseLoading.ts";
import { ViewId } from "../ids/ViewId.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { MenuView } from "./MenuView.ts";

/** Tells the player which level is loading. */
export class ViewDownloader extends MenuView {
  private readonly image = loadImage("Images/GUI/Title/TitleScreen.png");
  private readonly font = loadFont("fonts/1/fonts") ?? GameGlobals.defaultFont;
  /**
   * Without a current level the second part is empty, and the line ends after the translated word
   * and a space.
   */
  private readonly text = [
    LocalizationManager.translate("Downloading:"),
    LevelInfo.currentLevel?.displayName ?? "",
  ].join(" ");

  constructor() {
    super("ViewDownloader");
    this.id = ViewId.DOWNLOADER;
  }

  override paintGUI(batch: Batch): void {
    const { screenWidth, screenHeight } = GameManager;
    this.paintCentred(batch, this.image);
    // The line sits at a twentieth of the height: on a screen 800 high, y is 40. Without any font,
    // the picture stands alone.
    this.font?.drawStringCentered(batch, this.text, screenWidth / 2, 0.05 * screenHeight, 1);
  }

  override deallocate(): void {
    super.deallocate();
    Bitmap.disposePackages();
  }
}
