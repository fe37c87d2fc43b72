/*
 * Makes the level select's two arrow keys, the credits key and the plate behind the coin balance,
 * each as a picture of its own in the game's files. The keys share one painter, which draws the
 * body and then calls `over` to put a sign on it.
 */
import { bendArrow } from "../gui/bendArrow.ts";
import { fineImage } from "../gui/fineImage.ts";
import { downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { word } from "../paint/letters.ts";
import { key } from "../paint/menus.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { plaque } from "../paint/shapes.ts";
import { prizeCoin } from "./prizeCoin.ts";

/**
 * `way` is -1 for left and 1 for right and only reaches the arrow. The key sits 8 pixels above the
 * middle, which leaves room for its lip below.
 */
const bendSign = (way: number) =>
  sprite({ width: 132, height: 140, finish: null, untrimmed: true }, (brush) =>
    key(brush, 0, -8, 116, 116, {
      colour: UI.gold,
      radius: 31,
      lip: 10,
      over: (x, y) => bendArrow(brush, x, y + 1, way),
    }),
  );

export const left = fineImage("Images/GUI/LevelSelectWB/left.png", bendSign(-1));
export const right = fineImage("Images/GUI/LevelSelectWB/right.png", bendSign(1));

export const credits = fineImage(
  "Images/creditButton.png",
  sprite({ width: 148, height: 88, finish: null, untrimmed: true }, (brush) =>
    key(brush, 0, -5, 128, 58, {
      colour: UI.blue,
      lip: 8,
      over: (x, y) => word(brush, "CREDITS", x, y, 27, { from: "middle", outline: "#123a8c" }),
    }),
  ),
);

const BALANCE_DRAWN_AT = 0.16;

/** The coin that buys racers, on a dark plate. The game writes the number beside it. */
const balancePlate = sprite(
  { width: 1188, height: 388, anchor: [0, 0], unit: 1 / BALANCE_DRAWN_AT, finish: null, untrimmed: true },
  (brush) => {
    // `unit` is 1 / 0.16 = 6.25, so these are pixels of the screen: the frame of 1188 by 388
    // measures about 190 by 62 here. A radius of 21, half the height, makes the ends round.
    const plate = plaque(100, 30, 166, 42, 21);
    // The dark line must come first, because the plate covers its inner half.
    brush.line(plate, INK, 13);
    brush.form(plate, {
      fill: downwards(plate, "#37268a", "#4a37a0"),
      base: "#4a37a0",
      depth: 6,
      line: 4,
      lineColour: UI.cream,
      shade: 0.4,
    });
    brush.moved(31, 31, () => prizeCoin(brush, 28, 0.2));
  },
);

export const balance = fineImage("Images/GUI/coin.png", balancePlate, BALANCE_DRAWN_AT);
