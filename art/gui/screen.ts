import type { Bone } from "../workshop.ts";

/** Stored pixels for each pixel of the 1280 x 720 screen: most screens show the game larger than that. */
export const SHARP = 1.5;

/** The game draws most skeletons of the menus smaller. What hangs on this bone has its size on the screen all the same. */
export const onScreen = (drawnAt: number): Bone => ({ scaleX: 1 / drawnAt, scaleY: 1 / drawnAt });

/** A bone at a pixel of the 1280 x 720 screen, for skeletons that stand in its middle. */
export const at = (x: number, y: number): Bone => ({ x: x - 640, y: y - 360 });
