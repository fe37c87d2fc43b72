import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { ViewLoader } from "../../gamemanager/views/ViewMakers.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { TextureAtlas } from "../../platform/graphics/TextureAtlas.ts";
import {
  BACKDROP,
  FLIGHT,
  FLIGHT_LOADING,
  FUEL,
  HANGAR_MENU,
  HELP,
  LESSONS,
  PARKED_PLANES,
  PLANE_SELECT,
  RACE_HELP,
  STORIES,
} from "../flightBundles.ts";
import { ViewId } from "../ids/ViewId.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { LOADING_SCREEN } from "../shellBundles.ts";
import { routeToHangar } from "./hangarHome.ts";

/** These pictures are always seen from near. Leaving out their smaller copies saves memory in the largest menu. */
const NEAR_FOLDERS = [
  "maps/GUI/loadOutPanel/",
  "maps/GUI/survivalOptionPanel/",
  "maps/GUI/Settings/",
  "Images/GUI/dailyReward/panel/",
];

/** Registers a menu. Its code loads together with that of all things that its map may hold. */
function registerMenu(id: number, load: ViewLoader, bundles: readonly string[] = []): void {
  const loadAll = async () => (await Promise.all([load(), import("./guiMapKinds.ts")]))[0];
  GameGlobals.registerLazyView(id, loadAll, [...HANGAR_MENU, ...bundles]);
}

const loadHangar: ViewLoader = async () => {
  HTMLAssetsFilter.prefetch(`${PARKED_PLANES}/${PlayerProfile.currentSkin}`);
  return (await import("../views/hangar/ViewSurvival.ts")).ViewSurvival;
};
const loadControls: ViewLoader = async () =>
  (await import("../views/hangar/ViewControlsMapping.ts")).ViewControlsMapping;
const loadShop: ViewLoader = async () => (await import("../views/hangar/ViewShop.ts")).ViewShop;
const loadCrates: ViewLoader = async () =>
  (await import("../views/hangar/ViewCrateSelect.ts")).ViewCrateSelect;
const loadOpenCrate: ViewLoader = async () =>
  (await import("../views/hangar/ViewOpenCrate.ts")).ViewOpenCrate;
const loadStory: ViewLoader = async () => (await import("../views/hangar/ViewStory.ts")).ViewStory;
const loadHelp: ViewLoader = async () => (await import("../views/hangar/ViewHelp.ts")).ViewHelp;
const loadHelpPicture: ViewLoader = async () =>
  (await import("../views/hangar/HtmlSupportView.ts")).HtmlSupportView;
const loadGunTry: ViewLoader = async () => (await import("../views/flight/ViewGunTry.ts")).ViewGunTry;
const loadPlaneSelect: ViewLoader = async () =>
  (await import("../views/hangar/ViewSkinSelect.ts")).ViewSkinSelect;

/** Adds the menus between two flights to the game. Their code and files load only when the player opens them. */
export function plugHangar(): void {
  TextureAtlas.nearFolders.push(...NEAR_FOLDERS);
  routeToHangar();
  // These menus are drawn as maps.
  registerMenu(ViewId.SURVIVAL, loadHangar);
  registerMenu(ViewId.CONTROLS, loadControls);
  for (const id of [ViewId.SHOP, ViewId.SHOP_CASH, ViewId.SHOP_FLIGHT, ViewId.SHOP_SPECIALS])
    registerMenu(id, loadShop);
  for (const id of [ViewId.CRATES, ViewId.CRATES_COMMON, ViewId.CRATES_RARE, ViewId.CRATES_LEGENDARY])
    registerMenu(id, loadCrates, ["maps/GUI/chestScreen"]);
  // The light that bursts out of a crate is in the flight's files.
  registerMenu(ViewId.OPEN_CRATE, loadOpenCrate, ["maps/GUI/openCrate", FLIGHT]);
  // These views draw themselves.
  GameGlobals.registerLazyView(ViewId.LEVEL, loadStory, [STORIES]);
  GameGlobals.registerLazyView(ViewId.HELP, loadHelp, [HELP, LESSONS]);
  GameGlobals.registerLazyView(ViewId.HELP_PICTURE, loadHelpPicture, [RACE_HELP]);
  GameGlobals.registerLazyView(ViewId.GUN_TRY, loadGunTry, [LOADING_SCREEN, FLIGHT_LOADING]);
  GameGlobals.registerLazyView(ViewId.SKIN_SELECT, loadPlaneSelect, [PLANE_SELECT, FUEL, BACKDROP]);
}
