/** Figures that are seen at about their own size, and in a race, where room on the graphics card is scarce. */
export const NEAR_FOLDERS: readonly string[] = [
  "GUI/splash/",
  "GUI/LoadingScreen/",
  "GUI/hud/",
  "GUI/PauseScreen/",
  "GUI/levelClear/",
  "WimbrelHUD/",
  "GameObjects/VFX/",
];
