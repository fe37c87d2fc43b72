const numbered = (folder: string, first: number, last: number, digits = 1) =>
  Array.from({ length: last - first + 1 }, (_, row) => folder + String(first + row).padStart(digits, "0"));

/** How the paths begin that the first step needs. Only these files keep the player looking at the preloader. */
export const START_PATHS: readonly string[] = ["Configs/", "jsonFiles/", "donotdelete/", "Images/GUI/splash"];

/** Lists what belongs neither to the start nor to a bundle: menus, dialogs and fonts. The splash waits for it. */
export const MENU_LIST = "menus.txt";

/** Roads, grounds and skies, by the lands in their order. The first land's come with the first race. */
export const ROAD_FOLDERS: readonly string[] = numbered("Images/roadAssets/level", 2, 14);

/** Who uses one of these soon needs the next one. */
export const FOLDERS_IN_ORDER: readonly string[] = [
  "maps/GUI/chestScreen",
  "maps/GUI/controlScreen",
  "maps/GUI/openCrate",
  "audio/explosion",
  "audio/surrounding",
  "audio/gui",
  "audio/music",
  "audio/player",
  "audio/sounds",
  "Images/decoImages",
  ...ROAD_FOLDERS,
  ...numbered("maps/tarmacDash/area01/level", 1, 45, 2),
  "maps/survival",
];

/** The racers as the racer select and the result show them. */
export const PORTRAIT_FOLDER = "Images/Player/gui";

/** What stands in for a race while that is on its way. */
export const LOADING_FOLDERS: readonly string[] = ["Images/GUI/LoadingScreen", "Images/GUI/Title"];

/** What follows the menus: as much of the way to a race as a visitor who only looks at the menu should pay for. */
export const MENU_FOLDERS: readonly string[] = [
  PORTRAIT_FOLDER,
  ...LOADING_FOLDERS,
  "Images/GUI/hud",
  "Images/WimbrelHUD",
];

/** What every race needs, whoever drives in whatever land. */
export const RACE_FOLDERS: readonly string[] = [
  ...MENU_FOLDERS,
  "Images/GameObjects/enemies",
  "Images/GameObjects",
  "Images/Sprites",
  "Images/decoImages",
  "Images/levelPackage",
  "Images/GUI/PauseScreen",
  "Images/GUI/levelClear",
];

/** Where a new player goes from the menu: he chooses among the racers, and drives his first race. */
export const FIRST_FOLDERS: readonly string[] = [
  ...RACE_FOLDERS,
  "Images/Player/gamePlay/1",
  "Images/roadAssets/level1",
];

/** All folders whose files come when they are needed. A file belongs to the first one that its path contains. */
export const BUNDLE_FOLDERS: readonly string[] = [
  ...new Set([...FOLDERS_IN_ORDER, ...FIRST_FOLDERS, ...numbered("Images/Player/gamePlay/", 2, 6)]),
];
