import { coinSign } from "../gui/coinSign.ts";
import { goldSign } from "../gui/goldSign.ts";
import { lettered } from "../gui/lettered.ts";
import { font } from "../maps/mapWorkshop.ts";
import { font as makeFont } from "../workshop.ts";
import { crateSign } from "./goods/crateSign.ts";

/** The height of the stored capitals. Menus write at half that size or less, so letters stay sharp on large screens. */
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

/** The letters of all menus. Write with them like this: `text("FULL SCREEN", letters, [900, 536], { size: 0.5 })`. */
export const letters = font("letters", hangarLetters);
