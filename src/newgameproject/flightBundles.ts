import type { Bundles } from "../platform/files/AssetBundles.ts";

/** Everything that a flight needs besides its own map. */
export const FLIGHT = "flight";
/** What stands in for a flight while that is on its way. */
export const FLIGHT_LOADING = "Images/GUI/FlightLoading";
/** The menus between two flights. */
export const HANGAR = "hangar";

/** What is told before a first flight, before the boss and after it. */
export const STORIES = "Images/GUI/story";
/** Pictures of all that is sold, and the cards that show them. */
export const GOODS = "goods";
/** What to do without fuel: for all who set out from somewhere. */
export const FUEL = "Images/GUI/staminaPopUp";
export const HANGAR_MENU = [HANGAR, GOODS, FUEL];
/** Little scenes that show how things are done: for the help, and for a flight that stops to explain. */
export const LESSONS = "Images/GUI/Tutorial";
export const HELP = "help";
/** What to press in a race, and what its items do. */
export const RACE_HELP = "Images/GUI/raceHelp";
/** Where the player chooses plane and booster. */
export const PLANE_SELECT = "planeSelect";
/** The land below the planes. */
export const BACKDROP = "Images/GUI/LevelClearScreen/SCREEN.png";

/** The planes as they fly. */
export const FLYING_PLANES = "Images/GameObjects/Player/Skin";

/** The planes as they stand in the hangar, their noses towards us. */
export const PARKED_PLANES = "Images/GUI/storeItemAssets/animations";

/** Each plane comes alone: a player flies one at a time. */
const PLANES = [FLYING_PLANES, PARKED_PLANES].flatMap((folder) =>
  Array.from({ length: 13 }, (_, row) => `${folder}/P${row + 1}`),
);

/** What the race or the menus need from the same folders is named there, more closely. */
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
