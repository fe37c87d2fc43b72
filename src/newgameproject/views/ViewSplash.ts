import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { MemoryTracker } from "../../gamemanager/MemoryTracker.ts";
import { ViewId } from "../../gamemanager/ViewId.ts";
import { Clock } from "../../platform/Clock.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { HTMLAssetsFilter } from "../../platform/HTMLAssetsFilter.ts";
import { RemoteFlags } from "../../platform/RemoteFlags.ts";
import { LevelInfo } from "../LevelInfo.ts";
import { loadImage } from "../looseLoading.ts";
import { MenuView } from "./MenuView.ts";

const SHOWN_FOR = 5000;

/** The first picture of every launch. Behind it the game loads what the menus need. */
export class ViewSplash extends MenuView {
  private readonly image = loadImage("Images/GUI/splashScreen.png");
  private readonly logo = loadImage("Images/GUI/splashLogo.png");
  private readonly startTime = Clock.now();
  private isLoaded = false;
  private isOver = false;

  constructor(private readonly load: () => void) {
    super();
    this.id = ViewId.SPLASH;
    GameManager.camera.setScale(1);
    HTMLAssetsFilter.preloadMenus();
  }

  override update(): void {
    if (!this.isLoaded) {
      this.isLoaded = true;
      this.load();
    }
    if (this.isOver || Clock.now() - this.startTime <= SHOWN_FOR) return;
    this.isOver = true;
    RemoteFlags.apply();
    LevelInfo.loadLevelPackages();
    GameGlobals.requestViewChange(ViewId.MAIN_MENU);
  }

  override paint(batch: Batch): void {
    this.paintCentred(batch, this.image);
    Bitmap.drawBitmapScaled(batch, this.logo, (GameManager.screenWidth - this.logo.width) / 2, 0, 1);
  }

  /** What is loaded from now on belongs to single views and goes with them. */
  override deallocate(): void {
    Bitmap.dispose(this.image);
    Bitmap.dispose(this.logo);
    super.deallocate();
    MemoryTracker.trackingEnabled = true;
  }
}
