import type { Bundles } from "../platform/files/AssetBundles.ts";

/** Everything that a flight needs besides its own map. */
export const FLIGHT = "flight";
/** The menus between two flights. */
export const HANGAR = "hangar";

/** What the race or the menus need from the same folders is named there, more closely. */
export const flightBundles: Bundles = {
  [FLIGHT]: [
    "Configs/GameObjects",
    "Images/GUI/GamePlayView",
    "Images/GUI/HealthBar",
    "Images/GUI/hud/wave",
    "Images/GameObjects",
    "Images/Sprites",
    "Images/cameraShake",
    "Images/lasers",
    "Images/trails",
    "maps/playerGuns",
  ],
  [HANGAR]: ["Images/GUI/SkinSelect", "Images/GUI/viewLevelSelect", "maps/GUI"],
  "maps/GUI/chestScreen": [],
  "maps/GUI/openCrate": [],
  "maps/episode1/prologue": [],
  "maps/survival": [],
};
