import { GameManager } from "../../gamemanager/GameManager.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { Screen } from "../../gamemanager/views/Screen.ts";
import { Transition } from "../../gamemanager/views/Transition.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { type LoadingLook, LoadingPicture } from "./LoadingPicture.ts";

/** Loads a level behind its picture, and opens it when the bar is full. */
export abstract class LoadingOverlay extends Screen {
  /** Steps in which the screen was still being uncovered. The bar makes up for them. */
  private static stepsBehind = 0;

  private readonly picture: LoadingPicture;
  private isPictureShown = false;
  private isLoaded = false;

  constructor(view: GameView, look: LoadingLook) {
    super(400, view, "screenLoading");
    this.picture = new LoadingPicture(look);
    if (!GameManager.isViewRemade) LoadingOverlay.stepsBehind = 0;
  }

  /** All in one go. Answers false while files are still on their way: the view is made anew when they are here. */
  protected abstract load(): boolean;
  /** The level is there, and the player has seen it come. */
  protected abstract open(): void;
  /** Leads back to where the level was chosen. */
  protected abstract leave(): void;
  /** Tells the player that the level can't be played. */
  protected abstract apologize(): void;

  override updateScreen(): void {
    if (!this.isPictureShown) {
      this.isPictureShown = true;
      return;
    }
    // Loading holds up the frames, and would leave the last view standing on the screen.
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
    // The graphics card has room for this picture or for the level's panels. The wipe's copy stands in meanwhile.
    this.picture.dispose();
    this.open();
  }

  override paintScreenGUI(batch: Batch): void {
    this.picture.paint(batch);
  }

  /** The files may be long on their way. */
  override onBackKey(): void {
    if (!this.isLoaded) this.leave();
  }

  override onExit(): void {
    this.picture.dispose();
  }
}
