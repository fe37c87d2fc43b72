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

/** The signs that show as coins. The last one is the coin that flights earn. */
const signs = { "|": coinSign(30), "`": coinSign(30), "¤": coinSign(30, hexCoin) };

/** Fonts for prices and balances. Each colour stands for one kind of money. */
export const fonts = Object.entries(fills).map(([path, fill]) =>
  font(path, { ...outlined(26, fill), signs }),
);

/** The font that tells the player that a level is loading. */
export const waiting = copy("fonts/1/fonts", "fonts/2/fonts");
