import { coinSign } from "../gui/coinSign.ts";
import { goldSign } from "../gui/goldSign.ts";
import { lettered } from "../gui/lettered.ts";
import { font } from "../maps/mapWorkshop.ts";
import { font as makeFont } from "../workshop.ts";
import { crateSign } from "./goods/crateSign.ts";

/** Height of the capitals as they are stored. Menus write at half of that or less, and stay crisp on large screens. */
const CAPITALS = 44;

export const hangarLetters = makeFont("shared/fonts/hangar", {
  ...lettered(CAPITALS, { lean: -0.06 }),
  signs: {
    "|": goldSign(CAPITALS),
    "`": coinSign(48),
    ";": crateSign("common", CAPITALS),
    "[": crateSign("rare", CAPITALS),
    _: crateSign("legendary", CAPITALS),
  },
});

/** What menus write with: `text("FULL SCREEN", letters, [900, 536], { size: 0.5 })`. */
export const letters = font("letters", hangarLetters);
