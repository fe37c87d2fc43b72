import { GameManager } from "./gamemanager/GameManager.ts";
import { StaticInitializer } from "./gamemanager/StaticInitializer.ts";
import { displayFrames } from "./platform/FrameSource.ts";
import type { GameLink } from "./platform/GameLink.ts";
import { HtmlLauncher } from "./platform/HtmlLauncher.ts";
import { ManualFrames } from "./platform/ManualFrames.ts";

// The one place that plugs the game's layers together.

const game: GameLink = {
  create() {
    GameManager.screenWidth = 1280;
    GameManager.screenHeight = 720;
    StaticInitializer.resetAllStatics();
    const manager = new GameManager();
    return { manager, camera: GameManager.camera };
  },
  setPointerMode(isPointer) {
    GameManager.pointerMode = isPointer;
  },
};

declare global {
  interface Window {
    /** Only on a page opened with "?manual": tests drive the game with it. */
    wimbrel?: ManualFrames;
  }
}

if (new URLSearchParams(location.search).has("manual")) window.wimbrel = new ManualFrames();
new HtmlLauncher(game, window.wimbrel ?? displayFrames).start();
