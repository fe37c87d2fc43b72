import { GameMode } from "../../src/newgameproject/levels/GameMode.ts";
import { coinSign } from "../gui/coinSign.ts";
import { fineFont } from "../gui/fineFont.ts";
import { lettered } from "../gui/lettered.ts";
import { prizeCoin } from "./prizeCoin.ts";

/** Signs for the font: the coin for prizes and racers, and the ordinary coin. */
const coins = (size: number) => ({
  signs: { '"': coinSign(size, prizeCoin), "|": coinSign(size), "`": coinSign(size) },
});

/** Balances, prices and names of racers. */
export const whiteFont = fineFont("fonts/Wimbrel/whiteFont/fonts", 1.6, {
  ...lettered(32, { lean: -0.08 }),
  ...coins(38),
});

/** The racer select measures prices with this font, but writes them in the white font at 80 %. */
export const priceMeasure = fineFont("fonts/characterSelect/fonts", 1.6, {
  ...lettered(32 * 0.8, { lean: -0.08 }),
  ...coins(38 * 0.8),
  characters: "Buy0123456789",
});

/** The title on the pause panel: the number of the race or the name of the flight. */
export const levelFont = fineFont("fonts/levelSelect/fonts", 1.6, {
  ...lettered(36),
  characters: ["Level 0123456789", ...GameMode.ids.map((id) => new GameMode(id).title)].join(""),
});

/** "Series 1" on the banner of the level select. */
export const seriesFont = fineFont("fonts/Wimbrel/seriesFont/fonts", 2, {
  ...lettered(56, { style: "gold", ink: 0.19 }),
  characters: "BSeries 0123456789",
});

/** For the names of karts. */
export const nameFont = fineFont("fonts/nameFont/fonts", 2, lettered(26, { style: "gold" }));

/** For the price of another try. */
export const saveMe = fineFont("fonts/saveMe/fonts", 2, { ...lettered(30), characters: "B0123456789KM" });
