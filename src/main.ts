import { GameErrorNotifier } from "./debug/GameErrorNotifier.ts";
import { engine } from "./gamemanager/engine.ts";
import { GameGlobals } from "./gamemanager/GameGlobals.ts";
import { ViewId } from "./gamemanager/ViewId.ts";
import { plugShell } from "./newgameproject/plugShell.ts";
import { registerStartUpLoader } from "./newgameproject/startUpLoaders.ts";
import { LOADING_FOLDERS } from "./platform/bundleFolders.ts";
import { Debug } from "./platform/Debug.ts";
import { displayFrames } from "./platform/FrameSource.ts";
import { TextureAtlas } from "./platform/graphics/TextureAtlas.ts";
import { HtmlLauncher } from "./platform/HtmlLauncher.ts";
import { ManualFrames } from "./platform/ManualFrames.ts";
import { AdRewardConfig } from "./TarmacDash/AdRewardConfig.ts";
import { BikeSelectPanel } from "./TarmacDash/BikeSelectPanel.ts";
import { NEAR_FOLDERS } from "./TarmacDash/nearFolders.ts";
import { makeRaceView } from "./TarmacDash/RaceView.ts";
import { ViewLevelSelectWimbrel } from "./TarmacDash/ViewLevelSelectWimbrel.ts";
import { ViewMenuWimbrel } from "./TarmacDash/ViewMenuWimbrel.ts";

// The one place that plugs the game's layers together.

declare global {
  interface Window {
    /** Only on a page opened with "?manual": tests drive the game with it. */
    wimbrel?: ManualFrames;
  }
}

Debug.reportGameError = GameErrorNotifier.report;
TextureAtlas.nearFolders = NEAR_FOLDERS;
plugShell();
registerStartUpLoader("advert rewards", AdRewardConfig.load);
registerStartUpLoader("vehicles", BikeSelectPanel.loadBikes);
GameGlobals.registerView(ViewId.RACE, makeRaceView, LOADING_FOLDERS);
for (const id of [ViewId.LEVEL_SELECT, ViewId.LEVEL])
  GameGlobals.registerView(id, () => new ViewLevelSelectWimbrel());
GameGlobals.registerView(ViewId.MAIN_MENU, () => new ViewMenuWimbrel());

if (new URLSearchParams(location.search).has("manual")) window.wimbrel = new ManualFrames();
HtmlLauncher.launch(engine, window.wimbrel ?? displayFrames);
