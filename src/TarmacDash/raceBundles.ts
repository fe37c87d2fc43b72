import { FURTHER_MENUS, LOADING_SCREEN, PAUSE, PORTRAITS } from "../newgameproject/shellBundles.ts";
import { type Bundles, MENU_BUNDLE } from "../platform/files/AssetBundles.ts";

const numbered = (folder: string, first: number, last: number, digits = 1) =>
  Array.from({ length: last - first + 1 }, (_, row) => folder + String(first + row).padStart(digits, "0"));

/**
 * Folders with the road, ground, sky and decorations of each land, in the order of the lands. The first one loads with
 * the first race.
 */
const FIRST_LAND = "Images/roadAssets/level1";
export const FURTHER_LANDS = numbered("Images/roadAssets/level", 2, 10);
const FIRST_KART = "Images/Player/gamePlay/1";
/** Lands and levels in the order in which the player reaches them. */
export const RACE_ORDER = [FURTHER_LANDS, numbered("maps/tarmacDash/area01/level", 1, 40, 2)];

/** Files that every race needs, whatever the racer and the land. */
export const RACE = "race";
export const HUD = "hud";
/** The menus for buying and upgrading vehicles, which few players open. */
export const GARAGE = "garage";

export const raceBundles: Bundles = {
  [MENU_BUNDLE]: ["Images/creditButton.atlas", "Images/creditButton.png", "Images/menu"],
  [FURTHER_MENUS]: ["Images/GUI/LevelSelectWB", "fonts/Wimbrel/seriesFont"],
  [HUD]: ["Images/GUI/hud", "Images/WimbrelHUD", "fonts/Wimbrel/hudFont"],
  [RACE]: [
    "Configs/GameObjects/3dDeviations.csv",
    "Configs/GameObjects/coinRewards.csv",
    "Configs/exportScales.csv",
    "Configs/skeletonCollisions.csv",
    "Images/GUI/levelClear",
    "Images/GameObjects/VFX",
    "Images/GameObjects/bullets",
    "Images/GameObjects/enemies/ai",
    "Images/GameObjects/powerUp",
    "Images/GameObjects/switches",
    "Images/Sprites/coinSprites1",
    "Images/Sprites/coinSprites2",
    "Images/Sprites/coinSprites3",
    "Images/Sprites/coinSprites4",
    "Images/Sprites/shadow.png",
    "Images/roadTexture.png",
    "audio/player",
    "audio/sounds",
    "audio/surrounding",
    "fonts/Wimbrel/winningFont",
  ],
  [GARAGE]: [
    "Images/GUI/BikeSelect",
    "Images/GUI/Buttons",
    "Images/GUITarmacDash",
    "dynamicShop",
    "fonts/nameFont",
  ],
  [FIRST_KART]: [],
  [FIRST_LAND]: ["Images/decoImages", "Images/levelPackage/level1"],
  ...Object.fromEntries(numbered("Images/Player/gamePlay/", 2, 6).map((kart) => [kart, []])),
  ...Object.fromEntries(FURTHER_LANDS.map((land) => [land, [land.replace("roadAssets", "levelPackage")]])),
};

/**
 * Loads after the menus. These are the first files on the way to a race; more would be too much for a visitor who only
 * looks at the menu.
 */
export const BEHIND_MENUS = [FURTHER_MENUS, PORTRAITS, LOADING_SCREEN, HUD];
/** Files that a new player needs next: he chooses a racer and drives his first race. */
export const FIRST_RACE = [...BEHIND_MENUS, RACE, PAUSE, FIRST_KART, FIRST_LAND];
