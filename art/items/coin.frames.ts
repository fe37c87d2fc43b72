import { coin } from "../paint/coin.ts";
import { along } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { frames } from "../workshop.ts";

const SIZE = 124;
const FRAMES = 12;

/** Half a turn of a coin that stands on its frame's lower edge: both its sides are alike. */
const spin = Object.fromEntries(
  along(
    FRAMES,
    (t, i) => [
      `coin${i + 1}`,
      sprite({ width: SIZE, height: SIZE, unit: 2.4, untrimmed: true }, (brush) =>
        coin(brush, 21.8, (t + 0.5 / FRAMES - 0.5) * Math.PI),
      ),
    ],
    true,
  ),
);

/** The race asks for four kinds of coins, but shows only the first. */
export const coins = [1, 2, 3, 4].map((kind) => frames(`Images/Sprites/coinSprites${kind}/coin`, spin));
