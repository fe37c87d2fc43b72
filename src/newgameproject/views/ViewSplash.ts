import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { GameView } from "../../gamemanager/GameView.ts";
import { MemoryTracker } from "../../gamemanager/MemoryTracker.ts";
import { Clock } from "../../platform/Clock.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { HTMLAssetsFilter } from "../../platform/HTMLAssetsFilter.ts";
import { RemoteFlags } from "../../platform/RemoteFlags.ts";
import { LevelInfo } from "../LevelInfo.ts";
import { runGuarded } from "../startUpLoaders.ts";

const MAIN_MENU = 508;
const SHOWN_FOR = 5000;

/** The first picture of every launch. Behind it the game loads what the menus need. */
export class ViewSplash extends GameView {
  private image = new Bitmap();
  private readonly startTime = Clock.now();
  private isLoaded = false;
  private isOver = false;

  constructor(private readonly load: () => void) {
    super();
    this.id = 516;
    runGuarded("splash picture", () => {
      this.image = new Bitmap("Images/GUI/splashScreen.png");
    });
    GameManager.camera.setScale(1);
    HTMLAssetsFilter.preloadBackgroundBundles();
  }

  override update(): void {
    if (!this.isLoaded) {
      this.isLoaded = true;
      this.load();
    }
    if (this.isOver || Clock.now() - this.startTime <= SHOWN_FOR) return;
    this.isOver = true;
    RemoteFlags.apply();
    LevelInfo.loadPackages();
    GameGlobals.requestViewChange(MAIN_MENU);
  }

  override paint(batch: Batch): void {
    const { screenWidth, screenHeight } = GameManager;
    const { image } = this;
    const left = (screenWidth - image.width) / 2;
    Bitmap.drawBitmapScaled(batch, image, left, (screenHeight - image.height) / 2, 1);
  }

  /** What is loaded from now on belongs to single views and goes with them. */
  override deallocate(): void {
    Bitmap.dispose(this.image);
    this._deallocateClass();
    MemoryTracker.trackingEnabled = true;
  }

  override pause(): void {}
  override resume(): void {}
  override onBackKey(): void {}
  override pointerDragged(): void {}
  override pointerPressed(): void {}
  override pointerReleased(): void {}
  override userSelection(): void {}
  override handleSwipe(): void {}
  override keyPressed(): void {}
  override keyReleased(): void {}
  override paintGUI(): void {}
}
