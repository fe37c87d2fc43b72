/** The titles of the tutorial's small scenes, in the order of the help's pages. */
const titles: Readonly<Record<string, string>> = {
  airStrike: "Air Strike",
  customControl: "Control Setting",
  gun_switching: "Switching Gun",
  jumpToLowerPlatform: "Skipping Platform",
  switchActivation: "Activating Button",
  tankEntry: "Entering Ride",
  tankExit: "Exiting Ride",
  explosive: "Using Explosive",
  drone: "Machine Gun Drone",
};

export const scenes: readonly string[] = Object.keys(titles);

export const getHeading = (scene: string): string => titles[scene] ?? scene;
