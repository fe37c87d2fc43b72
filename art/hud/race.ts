import type { Bone } from "../workshop.ts";

/** Seconds until a race begins. */
export const COUNT_DOWN = 3.62;

/** A bone at a pixel of the 1280 x 720 screen, for skeletons that stand in its middle. */
export const at = (x: number, y: number): Bone => ({ x: x - 640, y: y - 360 });

/** The images of the pins reach this far below the progress track; the game puts their lower edge on its bones. */
export const PINS_BELOW = 42;
