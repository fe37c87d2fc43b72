import { fineFont } from "../gui/fineFont.ts";
import { lettered } from "../gui/lettered.ts";
import { font } from "../workshop.ts";

/** The font of a race's HUD. It is stored at twice the size of most texts, so that they stay crisp on large screens. */
export const hudFont = font("fonts/Wimbrel/hudFont/fonts", {
  ...lettered(60, { style: "hud", lean: -0.1 }),
  characters: "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,:/-+!?'",
});

/** The font of the player's own line in the results: golden, and larger than that of the rivals. */
export const winningFont = fineFont("fonts/Wimbrel/winningFont/fonts", 1.75, {
  ...lettered(38, { lean: -0.08, style: { fill: ["#ffffff", "#fff6b0", "#ffe04a"], lit: "#ffffff" } }),
  characters: "BYou0123456789:",
});
