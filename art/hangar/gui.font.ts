import { coinSign } from "../gui/coinSign.ts";
import { lettered } from "../gui/lettered.ts";
import { font } from "../maps/mapWorkshop.ts";
import { sprite } from "../paint/picture.ts";
import { font as makeFont } from "../workshop.ts";
import { inked } from "./craft.ts";
import { bar } from "./goods.ts";

/** Height of the capitals as they are stored. Menus write at half of that or less, and stay crisp on large screens. */
const CAPITALS = 44;

/** Gold is a bar, where cash is a coin. */
const goldSign = sprite({ width: 76, height: 60, anchor: [38, 46], finish: null }, (brush) =>
  inked(brush, 0, -16, 0.78, (own) => bar(own)),
);

export const hangarLetters = makeFont("shared/fonts/hangar", {
  ...lettered(CAPITALS, { lean: -0.06 }),
  signs: { "|": goldSign, "`": coinSign(48) },
});

/** What menus write with: `text("FULL SCREEN", letters, [900, 536], { size: 0.5 })`. */
export const letters = font("letters", hangarLetters);
