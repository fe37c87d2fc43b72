/** The numbers under which views are asked for. */
export const ViewId = {
  /** Whatever plays the current level in the current mode: `choosePlayView` knows. */
  PLAY: 500,
  CREDITS: 502,
  LEVEL_SELECT: 505,
  /** The current level, or where one is chosen. */
  LEVEL: 506,
  MAIN_MENU: 508,
  /** The hangar: modes, plane and all that hangs on it. */
  SURVIVAL: 514,
  SPLASH: 516,
  CONTROLS: 523,
  GUN_TRY: 524,
  OPEN_CRATE: 525,
  RACER_SELECT: 532,
  TITLE: 540,
  DOWNLOADER: 999,
} as const;
