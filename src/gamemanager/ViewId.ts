/** The numbers under which views are asked for. */
export const ViewId = {
  RACE: 500,
  CREDITS: 502,
  LEVEL_SELECT: 505,
  /** Whatever plays the current level in the current mode. */
  LEVEL: 506,
  MAIN_MENU: 508,
  SPLASH: 516,
  GUN_TRY: 524,
  OPEN_CRATE: 525,
  RACER_SELECT: 532,
  TITLE: 540,
  DOWNLOADER: 999,
} as const;
