import type { Bundles } from "../platform/files/AssetBundles.ts";

/** Everything that a flight needs besides its own map. */
export const FLIGHT = "flight";
/** What the player sees while a flight loads. */
export const FLIGHT_LOADING = "Images/GUI/FlightLoading";
/** The menus between flights. */
export const HANGAR = "hangar";

/** The stories before the first flight, before the bosses, and after the last duel. */
export const STORIES = "Images/GUI/story";
/** Pictures of everything that is sold, and of the cards that show it. */
export const GOODS = "goods";
/** The panel for players without energy. All views that start flights need it. */
export const FUEL = "Images/GUI/staminaPopUp";
export const HANGAR_MENU = [HANGAR, GOODS, FUEL];
/** Small scenes that show how things are done, for the help and for lessons during a flight. */
export const LESSONS = "Images/GUI/Tutorial";
export const HELP = "help";
/** Explains the controls and the items of a race. */
export const RACE_HELP = "Images/GUI/raceHelp";
/** The menu in which the player chooses a plane and a booster. */
export const PLANE_SELECT = "planeSelect";
/** The background of the plane selection. */
export const BACKDROP = "Images/GUI/LevelClearScreen/SCREEN.png";

/** The figures of the planes in flight. */
export const FLYING_PLANES = "Images/GameObjects/Player/Skin";

/** The figures of the planes in the hangar, where they face the player. */
export const PARKED_PLANES = "Images/GUI/storeItemAssets/animations";

/** Each plane is a bundle of its own, because a player flies only one at a time. */
const PLANES = [FLYING_PLANES, PARKED_PLANES].flatMap((folder) =>
  Array.from({ length: 13 }, (_, row) => `${folder}/P${row + 1}`),
);

/** Files from these folders that the race or the menus need, too, are in their bundles, with longer paths. */
export const flightBundles: Bundles = {
  [FLIGHT]: [
    "Configs/GameObjects",
    "Images/GUI/GameOverScreen",
    "Images/GUI/GamePlayView",
    "Images/GUI/HealthBar",
    "Images/GUI/LevelClearScreen",
    "Images/GUI/Red_screen_image",
    "Images/GUI/SaveMeScreen",
    "Images/GUI/SkinSelect/Boosters",
    "Images/GUI/SkinSelect/fill.atlas",
    "Images/GUI/SkinSelect/fill.png",
    "Images/GUI/hud/wave",
    "Images/GUI/quickShop",
    "Images/GUI/overlay.atlas",
    "Images/GUI/overlay.png",
    "Images/GUI/saveMeTimer",
    "Images/GUI/victoryStar",
    "Images/GUITarmacDash/Countdown",
    "Images/GameObjects",
    "Images/Sprites",
    "Images/bubbles.atlas",
    "Images/bubbles.png",
    "Images/cameraShake",
    "Images/lasers",
    "Images/trails",
    "fonts/saveMe",
    "fonts/white",
    "maps/playerGuns",
  ],
  ...Object.fromEntries(PLANES.map((plane) => [plane, []])),
  [HANGAR]: [
    "Images/GUI/SideMission",
    "Images/GUI/controlSelect",
    "Images/GUI/tutorialFinger",
    "Images/GUI/viewLevelSelect",
    "jsonFiles/armoriesInDifferentModes.json",
    "jsonFiles/confirmButton.json",
    "jsonFiles/dailyRewards.json",
    "jsonFiles/equipButton.json",
    "jsonFiles/purchaseAndUnlockCharacter.json",
    "jsonFiles/scrollingButton.json",
    "jsonFiles/upgradeButton.json",
    "maps/GUI",
  ],
  [FLIGHT_LOADING]: ["fonts/prologueFont"],
  [STORIES]: [],
  [FUEL]: [],
  [LESSONS]: [],
  [HELP]: ["Images/GUI/Help", "Images/GUI/background.png"],
  [RACE_HELP]: [],
  [GOODS]: [
    "Images/GUI/Menu",
    "Images/GUI/currencyConvertor",
    "Images/GUI/dailyReward",
    "Images/GUI/lootCrates",
    "Images/GUI/popular.atlas",
    "Images/GUI/popular.png",
    "Images/GUI/rankUpAssests",
    "Images/GUI/storeItemAssets",
  ],
  [BACKDROP]: [],
  [PLANE_SELECT]: ["Images/GUI/Player/Skin", "Images/GUI/SkinSelect"],
  "maps/GUI/chestScreen": [],
  "maps/GUI/gunTryMap": [],
  "maps/GUI/openCrate": [],
  "maps/army": [],
  "maps/arrivals": [],
  "maps/effects": [],
  "maps/episode1/prologue": [],
  "maps/gallery": [],
  "maps/ground": [],
  "maps/helpers": [],
  "maps/sample": [],
  "maps/survival": [],
  "maps/volleys": [],
};
