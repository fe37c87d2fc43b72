import { type Bundles, MENU_BUNDLE, START_BUNDLE } from "../platform/files/AssetBundles.ts";

/** Files that the pages behind the main menu share. */
export const FURTHER_MENUS = "furtherMenus";
/** The figures of the racers in the racer selection and the results. */
export const PORTRAITS = "Images/Player/gui";
/** What the player sees while a level loads. */
export const LOADING_SCREEN = "loadingScreen";
/** The pause panel, which all games share. */
export const PAUSE = "pause";
export const CREDITS = "Images/GUI/credits";

export const shellBundles: Bundles = {
  [START_BUNDLE]: [
    "Configs/BikeInfo.json",
    "Configs/BoosterCost.json",
    "Configs/GameObjects/Scales.csv",
    "Configs/adConfig.json",
    "Images/GUI/splash",
    "Images/GUI/splashScreen.png",
    "buildInfo.txt",
    "donotdelete",
    "jsonFiles/Character_Price.json",
    "jsonFiles/Character_Select_WR.json",
    "jsonFiles/levelInfo.json",
    "jsonFiles/levelSplit.json",
    "jsonFiles/levelVsPackage.json",
    "jsonFiles/ranks.json",
    "jsonFiles/shop.json",
    "jsonFiles/shopIndia.json",
    "jsonFiles/sideMission.json",
    "jsonFiles/upgrades.json",
  ],
  [MENU_BUNDLE]: [
    "Images/GUI/coin.atlas",
    "Images/GUI/coin.png",
    "Images/GUI/focusFrame.atlas",
    "Images/GUI/focusFrame.png",
    "Images/boxpatch_9v3.atlas",
    "Images/boxpatch_9v3.png",
    "Images/buttonpatch.9.atlas",
    "Images/buttonpatch.9.png",
    "Images/buttonpatchGreen.9.atlas",
    "Images/buttonpatchGreen.9.png",
    "Images/close.png",
    "audio/gui",
    "audio/music/menuMusic.mp3",
    "fonts/2",
    "fonts/Wimbrel/whiteFont",
    "fonts/blueFont",
    "fonts/greenFont",
    "fonts/whiteFont",
    "fonts/yellowFont",
  ],
  [PORTRAITS]: ["Images/GUI/CharacterSelect", "fonts/characterSelect"],
  [LOADING_SCREEN]: ["Images/GUI/LoadingScreen", "Images/GUI/Title", "fonts/1"],
  [PAUSE]: ["Images/GUI/PauseScreen", "fonts/levelSelect"],
  [CREDITS]: [],
};
