import { hexCoin } from "../paint/hexCoin.ts";
import { copy, font } from "../workshop.ts";
import { coinSign } from "./coinSign.ts";
import { outlined } from "./outlined.ts";

const fills = {
  "fonts/2/fonts": "#fff6dc",
  "fonts/greenFont/fonts": "#8fe05a",
  "fonts/yellowFont/fonts": "#ffd23e",
  "fonts/blueFont/fonts": "#6cc8ff",
};

/** The last one is what flights bring. */
const signs = { "|": coinSign(30), "`": coinSign(30), "¤": coinSign(30, hexCoin) };

/** Prices and balances in the colours that tell what they are. */
export const fonts = Object.entries(fills).map(([path, fill]) =>
  font(path, { ...outlined(26, fill), signs }),
);

/** What tells the player that a level is on its way. */
export const waiting = copy("fonts/1/fonts", "fonts/2/fonts");
