/*
 * Connects the race to the shell in a single call: it hands over folders, bundles and loaders, and
 * links each view id to a way of creating its view. The views are given as functions, so none of
 * them is built during the call.
 */
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameStartUp } from "../newgameproject/GameStartUp.ts";
import { ViewId } from "../newgameproject/ids/ViewId.ts";
import { PlayView } from "../newgameproject/levels/playView.ts";
import { FURTHER_MENUS, LOADING_SCREEN } from "../newgameproject/shellBundles.ts";
import { registerStartUpLoader } from "../newgameproject/startUpLoaders.ts";
import { TextureAtlas } from "../platform/graphics/TextureAtlas.ts";
import { AdRewardConfig } from "./garage/AdRewardConfig.ts";
import { Bike } from "./garage/Bike.ts";
import { Booster } from "./garage/Booster.ts";
import { UpgradeManager } from "./garage/UpgradeManager.ts";
import { NEAR_FOLDERS } from "./menus/nearFolders.ts";
import { ViewLevelSelectWimbrel } from "./menus/ViewLevelSelectWimbrel.ts";
import { ViewMenuWimbrel } from "./menus/ViewMenuWimbrel.ts";
import { BEHIND_MENUS, GARAGE } from "./raceBundles.ts";
import { ViewTarmacDashNew } from "./ViewTarmacDashNew.ts";

/** Registers the race and its menus with the shell. */
export function plugRace(): void {
  // Adds to the list instead of replacing it, so folders entered by others remain.
  TextureAtlas.nearFolders.push(...NEAR_FOLDERS);
  GameStartUp.bundlesBehindMenus = BEHIND_MENUS;
  registerStartUpLoader("advert rewards", AdRewardConfig.load);
  registerStartUpLoader("vehicles", Bike.loadBikeInfo);
  registerStartUpLoader("boosters", Booster.initBoosterList);
  registerStartUpLoader("upgrades", UpgradeManager.loadUpgrades);
  GameGlobals.registerView(PlayView.RACE, () => new ViewTarmacDashNew(), [LOADING_SCREEN]);
  GameGlobals.registerView(ViewId.LEVEL_SELECT, () => new ViewLevelSelectWimbrel(), [FURTHER_MENUS]);
  GameGlobals.registerView(ViewId.MAIN_MENU, () => new ViewMenuWimbrel());
  // Imported on demand, so the garage's view isn't loaded along with this module. A static import
  // of it here would undo that.
  const loadGarage = async () => (await import("./garage/ViewCarSelect.ts")).ViewCarSelect;
  GameGlobals.registerLazyView(ViewId.GARAGE, loadGarage, [FURTHER_MENUS, GARAGE]);
}
