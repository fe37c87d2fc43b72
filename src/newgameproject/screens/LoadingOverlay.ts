import { GameManager } from "../../gamemanager/GameManager.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { Screen } from "../../gamemanager/views/Screen.ts";
import { Transition } from "../../gamemanager/views/Transition.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { type LoadingLook, LoadingPicture } from "./LoadingPicture.ts";

/** Loads a level while a picture covers the screen, and opens the level when the bar is full. */
export abstract class LoadingOverlay extends Screen {
  /** How many steps were lost while the screen was still being uncovered. The bar makes up for them. */
  private static stepsBehind = 0;

  private readonly picture: LoadingPicture;
  private isPictureShown = false;
  private isLoaded = false;

  constructor(view: GameView, look: LoadingLook) {
    super(400, view, "screenLoading");
    this.picture = new LoadingPicture(look);
    if (!GameManager.isViewRemade) LoadingOverlay.stepsBehind = 0;
  }

  /**
   * Loads the whole level at once. Returns false if files are still loading. The view is then created again when they
   * are here.
   */
  protected abstract load(): boolean;
  /** Called when the level is loaded and the bar is full. */
  protected abstract open(): void;
  /** Goes back to where the player chose the level. */
  protected abstract leave(): void;
  /** Tells the player that the level can't be played. */
  protected abstract apologize(): void;

  override updateScreen(): void {
    if (!this.isPictureShown) {
      this.isPictureShown = true;
      return;
    }
    // Don't load during the transition, because loading blocks the frames and the last view would freeze on the screen.
    if (Transition.isRunning && !this.isLoaded) {
      LoadingOverlay.stepsBehind++;
      return;
    }
    try {
      this.isLoaded ||= this.load();
      if (this.isLoaded) this.fillBar();
    } catch (failure) {
      Debug.printException("ScreenLoading", failure);
      this.apologize();
      this.leave();
    }
  }

  private fillBar(): void {
    this.picture.fillBar(LoadingOverlay.stepsBehind-- > 0 ? 2 : 1);
    if (!this.picture.isFull) return;
    Transition.wipe();
    // Release the picture first, because the graphics card has no room for both the picture and the level's panels. The
    // transition shows a copy of it.
    this.picture.dispose();
    this.open();
  }

  override paintScreenGUI(batch: Batch): void {
    this.picture.paint(batch);
  }

  /** The player can leave while files are loading, because that may take long. */
  override onBackKey(): void {
    if (!this.isLoaded) this.leave();
  }

  override onExit(): void {
    this.picture.dispose();
  }
}
