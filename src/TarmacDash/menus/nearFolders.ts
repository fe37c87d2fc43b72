/**
 * Folders with figures that are drawn at about their own size, so they need no smaller copies on the graphics card. In
 * a race, memory is scarce there.
 */
export const NEAR_FOLDERS: readonly string[] = [
  "GUI/splash/",
  "GUI/LoadingScreen/",
  "GUI/hud/",
  "GUI/PauseScreen/",
  "GUI/levelClear/",
  "WimbrelHUD/",
  "GameObjects/VFX/",
];
