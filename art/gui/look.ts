import type { Brush } from "../paint/Brush.ts";
import { type WordLook, word } from "../paint/letters.ts";
import { UI } from "../paint/panels.ts";

// What buttons, rarities and words look like in the second game and in the garage of the race.

/** Green starts, blue chooses, gold pays, red leaves, violet does everything else, and grey can't be pressed now. */
export const KEYS = {
  go: { colour: UI.green, outline: "#135a2c" },
  choose: { colour: UI.blue, outline: "#123a8c" },
  pay: { colour: "#ffb21f", outline: "#7a3a12" },
  leave: { colour: UI.red, outline: "#7a1230" },
  other: { colour: "#8a5cf0", outline: "#3a1a86" },
  off: { colour: "#9a93bd", outline: "#4a4370" },
} as const;

export type KeyKind = keyof typeof KEYS;

/** Each rarity has a colour, a number of stars and a rim, so that players don't have to tell colours apart. */
export const RARITIES = {
  common: {
    name: "COMMON",
    colour: "#3fbfa8",
    rays: ["#7be0c8", "#2aa795"],
    rim: UI.cream as string,
    stars: 1,
  },
  rare: { name: "RARE", colour: "#2b8cf5", rays: ["#6fc4ff", "#2277e6"], rim: "#dbe8ff", stars: 2 },
  epic: { name: "EPIC", colour: "#a04cf0", rays: ["#cf94ff", "#8a37dc"], rim: "#eccfff", stars: 3 },
  legendary: { name: "LEGENDARY", colour: "#ff9a1f", rays: ["#ffe27a", "#ff9420"], rim: "#ffd23f", stars: 4 },
} as const;

export type Rarity = keyof typeof RARITIES;

/** Paints a text in the game's letters. `y` is the middle of its height. */
export const text = (brush: Brush, words: string, x: number, y: number, size = 28, look: WordLook = {}) =>
  word(brush, words, x, y, size, { from: "middle", lean: -0.06, shadow: false, ...look });
