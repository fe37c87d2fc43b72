/*
 * Registers the menus between flights, each with an id, a loader and the bundles of files it
 * needs. A loader imports the view's module only when it is called, and returns a function that
 * makes the view. Menus that need the kinds of map objects for the GUI go through `registerMenu`,
 * which adds these and the common hangar bundles. The others are registered directly, with just
 * the bundles they list.
 */
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import type { GameView } from "../gamemanager/views/GameView.ts";
import { HTMLAssetsFilter } from "../platform/files/HTMLAssetsFilter.ts";
import { TextureAtlas } from "../platform/graphics/TextureAtlas.ts";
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
} from "./flightBundles.ts";
import { ViewId } from "./ids/ViewId.ts";
import { routeToHangar } from "./menu/hangarHome.ts";
import { PlayerProfile } from "./profile/PlayerProfile.ts";
import { LOADING_SCREEN } from "./shellBundles.ts";

/** The hangar's figures are seen at about their own size, and it has more of them than any other menu. */
const NEAR_FOLDERS = [
  "maps/GUI/loadOutPanel/",
  "maps/GUI/survivalOptionPanel/",
  "maps/GUI/Settings/",
  "Images/GUI/dailyReward/panel/",
];

/** The code of a menu comes together with that of all things that its map may hold. */
function registerMenu(
  id: number,
  load: () => Promise<(id: number) => GameView>,
  bundles: readonly string[] = [],
): void {
  const loadAll = async () => {
    // Both imports start together, and the function that makes the view is handed out only when
    // both are done. The second is needed for its side effects alone, so its result is dropped. If
    // either fails, the whole load fails.
    const [make] = await Promise.all([load(), import("./guiMapKinds.ts")]);
    return make;
  };
  GameGlobals.registerLazyView(id, loadAll, [...HANGAR_MENU, ...bundles]);
}

/** Puts the menus between two flights into the shell. Their code and files come only to those who open one. */
export function plugHangar(): void {
  // This adds to a shared list, so a second call would enter the same folders twice.
  TextureAtlas.nearFolders.push(...NEAR_FOLDERS);
  routeToHangar();
  registerMenu(ViewId.SURVIVAL, async () => {
    // This runs when the menu is loaded and not when it is registered, so it picks the skin that
    // is current by then. Nothing waits for the prefetch, so it doesn't hold up the import.
    HTMLAssetsFilter.prefetch(`${PARKED_PLANES}/${PlayerProfile.currentSkin}`);
    const { ViewSurvival } = await import("./views/ViewSurvival.ts");
    return () => new ViewSurvival();
  });
  registerMenu(ViewId.CONTROLS, async () => {
    const { ViewControlsMapping } = await import("./views/ViewControlsMapping.ts");
    return () => new ViewControlsMapping();
  });
  // One class serves all four shop ids, so the returned function passes on the id that was opened.
  // The crate shelves below work the same way.
  const loadShop = async () => {
    const { ViewShop } = await import("./views/ViewShop.ts");
    return (id: number) => new ViewShop(id);
  };
  for (const id of [ViewId.SHOP, ViewId.SHOP_CASH, ViewId.SHOP_FLIGHT, ViewId.SHOP_SPECIALS])
    registerMenu(id, loadShop);
  const loadShelf = async () => {
    const { ViewCrateSelect } = await import("./views/ViewCrateSelect.ts");
    return (id: number) => new ViewCrateSelect(id);
  };
  for (const id of [ViewId.CRATES, ViewId.CRATES_COMMON, ViewId.CRATES_RARE, ViewId.CRATES_LEGENDARY])
    registerMenu(id, loadShelf, ["maps/GUI/chestScreen"]);
  const loadCrate = async () => {
    const { ViewOpenCrate } = await import("./views/ViewOpenCrate.ts");
    return () => new ViewOpenCrate();
  };
  // The light that bursts out of a crate is that of the flights.
  registerMenu(ViewId.OPEN_CRATE, loadCrate, ["maps/GUI/openCrate", FLIGHT]);
  const loadStory = async () => {
    const { ViewStory } = await import("./views/ViewStory.ts");
    return () => new ViewStory();
  };
  // The story doesn't use `registerMenu`, so neither the hangar bundles nor the map kinds of the
  // GUI are loaded for it.
  GameGlobals.registerLazyView(ViewId.LEVEL, loadStory, [STORIES]);
  const loadHelpPicture = async () => {
    const { HtmlSupportView } = await import("./views/HtmlSupportView.ts");
    return () => new HtmlSupportView();
  };
  GameGlobals.registerLazyView(ViewId.HELP_PICTURE, loadHelpPicture, [RACE_HELP]);
  const loadHelp = async () => {
    const { ViewHelp } = await import("./views/ViewHelp.ts");
    return () => new ViewHelp();
  };
  GameGlobals.registerLazyView(ViewId.HELP, loadHelp, [HELP, LESSONS]);
  const loadGunTry = async () => {
    const { ViewGunTry } = await import("./views/ViewGunTry.ts");
    return () => new ViewGunTry();
  };
  GameGlobals.registerLazyView(ViewId.GUN_TRY, loadGunTry, [LOADING_SCREEN, FLIGHT_LOADING]);
  const loadSkinSelect = async () => {
    const { ViewSkinSelect } = await import("./views/ViewSkinSelect.ts");
    return () => new ViewSkinSelect();
  };
  GameGlobals.registerLazyView(ViewId.SKIN_SELECT, loadSkinSelect, [PLANE_SELECT, FUEL, BACKDROP]);
}
