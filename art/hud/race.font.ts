import { lettered } from "../gui/lettered.ts";
import { font } from "../workshop.ts";

/** Read-outs of a race. Twice as large as most are shown, so that they stay crisp on large screens. */
export const hudFont = font("fonts/Wimbrel/hudFont/fonts", lettered(60, { style: "hud", lean: -0.1 }));
