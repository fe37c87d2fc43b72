/*
 * Makes the pictures that move through the credits: three groups of racers on clouds, the logo and
 * the board behind the text. Each is its own image, and the groups are numbered by their order in
 * the list.
 */
import type { DriverName } from "../cast/drivers.ts";
import { paintFront } from "../cast/frontKart.ts";
import { fineImage } from "../gui/fineImage.ts";
import { cloud } from "../paint/clouds.ts";
import { menuBoard } from "../paint/menus.ts";
import { sprite } from "../paint/picture.ts";
import { place } from "../paint/scenery.ts";
import { logo } from "./logo.ts";

const GROUPS: readonly (readonly DriverName[])[] = [
  ["wimbrel"],
  ["bunny", "corgi"],
  ["panda", "pig", "tiger"],
];
const APART = 150;

/** Racers on clouds, who float past between the texts of the credits. */
export const passengers = GROUPS.map((names, group) => {
  // Frames are 340, 490 and 640 wide for one, two and three racers.
  const width = names.length * APART + 190;
  const frame = { width, height: 230, anchor: [width / 2, 180], finish: null, untrimmed: true } as const;
  return fineImage(
    `Images/GUI/credits/racers${group + 1}.png`,
    sprite(frame, (brush) => {
      // The cloud's height is a proportion, so it falls from 0.25 to 0.13 as the frame widens, and
      // a wide cloud stays flat.
      cloud(brush, 0, 32, width - 70, { seed: 8 + group, height: 84 / width, peak: 0.5 });
      names.forEach((name, i) => {
        // Centres the row: three racers get -1, 0 and 1, two get -0.5 and 0.5. The yaw follows
        // from it, 0.5, 0.1 and -0.3 for three, which turns the outer ones in opposite directions.
        const side = i - (names.length - 1) / 2;
        place(brush, side * APART, 6, 0.64, (own) => paintFront(own, name, { yaw: 0.1 - side * 0.4 }), {
          reach: 290,
        });
      });
    }),
    0.8,
  );
});

export const sign = fineImage(
  "Images/GUI/credits/logo.png",
  sprite({ width: 600, height: 300, finish: null, untrimmed: true }, (brush) =>
    brush.at(0, 0, 0, 0.56, () => logo(brush)),
  ),
  0.7,
);

/** The board behind the lines of text. The game stretches its middle and keeps 56 pixels at each side. */
export const board = fineImage(
  "Images/GUI/credits/board.png",
  sprite({ width: 136, height: 136, finish: null, untrimmed: true }, (brush) =>
    menuBoard(brush, 0, -12, 88, 76, {
      radius: 24,
      rimWidth: 5,
      lip: 6,
      field: ["#5a44bc", "#4a37a0", "#37268a"],
    }),
  ),
);
