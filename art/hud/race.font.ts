import { fineFont } from "../gui/fineFont.ts";
import { lettered } from "../gui/lettered.ts";
import { font } from "../workshop.ts";

/** The numbers of a race's HUD. Twice as large as most are shown, so that they stay crisp on large screens. */
export const hudFont = font("fonts/Wimbrel/hudFont/fonts", {
  ...lettered(60, { style: "hud", lean: -0.1 }),
  characters: "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,:/-+!?'",
});

/** The player's own line among those of his rivals: larger than theirs, and golden. */
export const winningFont = fineFont("fonts/Wimbrel/winningFont/fonts", 1.75, {
  ...lettered(38, { lean: -0.08, style: { fill: ["#ffffff", "#fff6b0", "#ffe04a"], lit: "#ffffff" } }),
  characters: "BYou0123456789:",
});
