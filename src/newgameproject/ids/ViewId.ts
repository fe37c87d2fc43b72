/** The numbers under which views are asked for. */
export const ViewId = {
  /** Whatever plays the current level in the current mode: `choosePlayView` knows. */
  PLAY: 500,
  CREDITS: 502,
  /** How things are done in a flight. */
  HELP: 504,
  LEVEL_SELECT: 505,
  /** The current level, or where one is chosen. */
  LEVEL: 506,
  MAIN_MENU: 508,
  /** The race's garage: vehicles and what makes them better. */
  GARAGE: 509,
  /** The hangar: modes, plane and all that hangs on it. */
  SURVIVAL: 514,
  SHOP: 515,
  SPLASH: 516,
  /** Shelves of the shop: cash for gold, what one takes along on a flight, and what lasts. */
  SHOP_CASH: 517,
  SHOP_FLIGHT: 518,
  SHOP_SPECIALS: 519,
  CONTROLS: 523,
  GUN_TRY: 524,
  OPEN_CRATE: 525,
  /** The shelf with all crates, and the same with one kind in front. */
  CRATES: 526,
  CRATES_COMMON: 527,
  CRATES_LEGENDARY: 528,
  CRATES_RARE: 529,
  HELP_PICTURE: 530,
  RACER_SELECT: 532,
  TITLE: 540,
  DOWNLOADER: 999,
  /** Plane and booster for the next flight. */
  SKIN_SELECT: 12121,
} as const;
