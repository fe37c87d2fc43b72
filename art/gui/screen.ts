import type { Bone } from "../workshop.ts";

/** Stored pixels for each pixel of the 1280 x 720 screen, because most players' screens are larger than that. */
export const SHARP = 1.5;

/**
 * A bone that undoes the scale at which the game draws the skeleton, so that everything on it has its size on the
 * screen.
 */
export const onScreen = (drawnAt: number): Bone => ({ scaleX: 1 / drawnAt, scaleY: 1 / drawnAt });

/** A bone at a pixel of the 1280 x 720 screen, for skeletons whose origin is the screen's middle. */
export const at = (x: number, y: number): Bone => ({ x: x - 640, y: y - 360 });
