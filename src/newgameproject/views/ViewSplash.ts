import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { paintFigure } from "../../gamemanager/gui/figures.ts";
import { MemoryTracker } from "../../gamemanager/MemoryTracker.ts";
import { paintDownloadMeter } from "../../gamemanager/views/downloadMeter.ts";
import { listOf, MENU_BUNDLE } from "../../platform/files/AssetBundles.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { RemoteFlags } from "../../platform/page/RemoteFlags.ts";
import { loadImage } from "../assets/looseLoading.ts";
import { ViewId } from "../ids/ViewId.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { showScene } from "../screens/screenParts.ts";
import { MenuView } from "./MenuView.ts";

const SHOWN_FOR = 5000;

/** The first screen of every launch. It stays until all files of the menus have loaded. */
export class ViewSplash extends MenuView {
  private readonly image = loadImage("Images/GUI/splashScreen.png");
  private readonly figure = showScene("Images/GUI/splash");
  private readonly startTime = Clock.steady();
  private steps = 0;
  private isOver = false;
  /** The part of the menus' files that has loaded, from 0 to 1. */
  private menuShare = 0;

  constructor(
    private readonly load: () => void,
    private readonly onMenusArrived: () => void,
  ) {
    super();
    this.id = ViewId.SPLASH;
    GameManager.camera.setScale(1);
  }

  private fetchMenus(): void {
    GameApp.instance.launcher.preload(listOf(MENU_BUNDLE), (share) => {
      this.menuShare = share;
      if (share < 1) return;
      HTMLAssetsFilter.markLoaded(MENU_BUNDLE);
      this.onMenusArrived();
    });
  }

  private get isTimeUp(): boolean {
    return Clock.steady() - this.startTime > SHOWN_FOR;
  }

  override update(): void {
    // Start loading only in the second step, so that the player sees this screen sooner.
    if (++this.steps === 2) {
      this.fetchMenus();
      this.load();
    }
    this.figure?.update();
    if (this.isOver || !this.isTimeUp || this.menuShare < 1) return;
    this.isOver = true;
    RemoteFlags.apply();
    LevelInfo.loadLevelPackages();
    GameGlobals.requestViewChange(ViewId.MAIN_MENU);
  }

  override paint(batch: Batch): void {
    this.paintCentred(batch, this.image);
    if (this.figure) paintFigure(batch, this.figure);
  }

  override paintGUI(batch: Batch): void {
    if (this.isTimeUp && this.menuShare < 1)
      paintDownloadMeter(batch, GameManager.screenWidth, GameManager.screenHeight, this.menuShare);
  }

  /** Everything that loads after this screen belongs to a single view, and is released with it. */
  override deallocate(): void {
    Bitmap.dispose(this.image);
    this.figure?.dispose();
    super.deallocate();
    MemoryTracker.trackingEnabled = true;
  }
}
