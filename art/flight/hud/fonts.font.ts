import { coinSign } from "../../gui/coinSign.ts";
import { fineFont } from "../../gui/fineFont.ts";
import { lettered } from "../../gui/lettered.ts";
import { outlined } from "../../gui/outlined.ts";
import { hexCoin } from "../../paint/hexCoin.ts";
import { OUTLINE } from "../../paint/letters.ts";
import { sprite } from "../../paint/picture.ts";
import { path } from "../../paint/shapes.ts";

/** The sign for endless ammunition. */
const endless = sprite({ width: 60, height: 40, anchor: [30, 30], finish: null }, (brush) => {
  const loop = path("M0 -12C7 -22 22 -22 22 -12C22 -2 7 -2 0 -12C-7 -22 -22 -22 -22 -12C-22 -2 -7 -2 0 -12Z");
  brush.line(loop, OUTLINE, 12);
  brush.line(loop, "#ffffff", 5.4);
});

/** The font for the number and the prices of boosters, and for the ammunition of drones. */
export const boosterFont = fineFont("Images/GUI/SkinSelect/Boosters/boosterFont/fonts", 1.6, {
  ...lettered(27),
  characters: "BXFREEMPTYs0123456789+-.",
  signs: { "`": coinSign(22, hexCoin), "∞": endless },
});

/** The font for headings. The game tints it. */
export const headingFont = fineFont("fonts/white/White", 1.6, outlined(20));
