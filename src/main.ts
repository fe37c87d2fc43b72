import { registerBundles } from "./bundles.ts";
import { GameErrorNotifier } from "./debug/GameErrorNotifier.ts";
import { engine } from "./gamemanager/engine.ts";
import { GameGlobals } from "./gamemanager/GameGlobals.ts";
import { ViewId } from "./gamemanager/ViewId.ts";
import { GameStartUp } from "./newgameproject/GameStartUp.ts";
import { plugShell } from "./newgameproject/plugShell.ts";
import { LOADING_SCREEN } from "./newgameproject/shellBundles.ts";
import { registerStartUpLoader } from "./newgameproject/startUpLoaders.ts";
import { Debug } from "./platform/Debug.ts";
import { TextureAtlas } from "./platform/graphics/TextureAtlas.ts";
import { displayFrames } from "./platform/loop/FrameSource.ts";
import { ManualFrames } from "./platform/loop/ManualFrames.ts";
import { HtmlLauncher } from "./platform/page/HtmlLauncher.ts";
import { AdRewardConfig } from "./TarmacDash/garage/AdRewardConfig.ts";
import { BikeSelectPanel } from "./TarmacDash/garage/BikeSelectPanel.ts";
import { NEAR_FOLDERS } from "./TarmacDash/menus/nearFolders.ts";
import { ViewLevelSelectWimbrel } from "./TarmacDash/menus/ViewLevelSelectWimbrel.ts";
import { ViewMenuWimbrel } from "./TarmacDash/menus/ViewMenuWimbrel.ts";
import { makeRaceView } from "./TarmacDash/RaceView.ts";
import { BEHIND_MENUS } from "./TarmacDash/raceBundles.ts";

// The one place that plugs the game's layers together.

declare global {
  interface Window {
    /** Only on a page opened with "?manual": tests drive the game with it. */
    wimbrel?: ManualFrames;
  }
  interface ImportMeta {
    readonly env: { readonly DEV: boolean };
  }
}

Debug.reportGameError = GameErrorNotifier.report;
TextureAtlas.nearFolders = NEAR_FOLDERS;
registerBundles();
GameStartUp.bundlesBehindMenus = BEHIND_MENUS;
plugShell();
registerStartUpLoader("advert rewards", AdRewardConfig.load);
registerStartUpLoader("vehicles", BikeSelectPanel.loadBikes);
GameGlobals.registerView(ViewId.RACE, makeRaceView, [LOADING_SCREEN]);
for (const id of [ViewId.LEVEL_SELECT, ViewId.LEVEL])
  GameGlobals.registerView(id, () => new ViewLevelSelectWimbrel());
GameGlobals.registerView(ViewId.MAIN_MENU, () => new ViewMenuWimbrel());

const parameters = new URLSearchParams(location.search);
if (parameters.has("manual")) window.wimbrel = new ManualFrames();
// Releases hold neither this line nor the file behind it.
if (import.meta.env.DEV && (parameters.has("view") || parameters.has("map"))) {
  void import("./debug/openAskedView.ts").then(({ openAskedView }) => openAskedView(parameters));
}
HtmlLauncher.launch(engine, window.wimbrel ?? displayFrames);
