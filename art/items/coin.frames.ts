import { coin } from "../paint/coin.ts";
import { along } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { frames } from "../workshop.ts";

const SIZE = 124;
const FRAMES = 12;

/** Paints a coin that stands on the lower edge of its frame. */
const frame = (size: number, turn: number) =>
  sprite({ width: size, height: size, unit: size / 52, untrimmed: true }, (brush) => coin(brush, 21.8, turn));

/** Half a turn is enough, because both sides look the same. */
const spin = along(FRAMES, (t) => frame(SIZE, (t + 0.5 / FRAMES - 0.5) * Math.PI), true);

export const coins = frames(
  "Images/Sprites/coinSprites1/coin",
  Object.fromEntries(spin.map((picture, i) => [`coin${i + 1}`, picture])),
);

/** The race loads three more kinds of coins, but never shows them. */
export const spares = [2, 3, 4].map((kind) =>
  frames(`Images/Sprites/coinSprites${kind}/coin`, { coin1: frame(32, 0) }),
);
