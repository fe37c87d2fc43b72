/** The numbers by which the game opens its views. */
export const ViewId = {
  /** Plays the current level in the current mode. `choosePlayView` chooses the view for that. */
  PLAY: 500,
  CREDITS: 502,
  /** Explains how to play a flight. */
  HELP: 504,
  LEVEL_SELECT: 505,
  /** Shows the current level, or lets the player choose one. */
  LEVEL: 506,
  MAIN_MENU: 508,
  /** The race's garage, with vehicles and upgrades. */
  GARAGE: 509,
  /** The hangar, with modes, the plane and its equipment. */
  SURVIVAL: 514,
  SHOP: 515,
  SPLASH: 516,
  /** Shelves of the shop: cash for gold, supplies for a flight, and items that last. */
  SHOP_CASH: 517,
  SHOP_FLIGHT: 518,
  SHOP_SPECIALS: 519,
  CONTROLS: 523,
  GUN_TRY: 524,
  OPEN_CRATE: 525,
  /** The shelf with all crates, and the same shelf with one kind in front. */
  CRATES: 526,
  CRATES_COMMON: 527,
  CRATES_LEGENDARY: 528,
  CRATES_RARE: 529,
  HELP_PICTURE: 530,
  RACER_SELECT: 532,
  TITLE: 540,
  DOWNLOADER: 999,
  /** The choice of a plane and a booster for the next flight. */
  SKIN_SELECT: 12121,
} as const;
