import { fineImage } from "../menus/fineImage.ts";
import { downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { rimmed, UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { limb, oval, path } from "../paint/shapes.ts";
import { skeleton } from "../workshop.ts";
import { part } from "./craft.ts";

/** The game draws the finger at 0.3. */
const UNIT = 1 / 0.3;

/** A pilot's glove; its fingertip is the origin. */
const glove = sprite(
  { width: 110 * UNIT, height: 130 * UNIT, anchor: [30 * UNIT, 14 * UNIT], unit: UNIT, density: 2 / UNIT },
  (brush) => {
    const finger = limb([
      [0, 6, 9],
      [14, 46, 10],
    ]);
    const fist = path("M2 50Q2 34 20 36Q50 30 58 52Q66 82 46 92Q24 98 12 80Q0 66 2 50Z");
    const cuff = path("M22 90L58 78L66 102L32 114Z");
    part(brush, cuff, "#c9823f", 8);
    part(brush, fist, "#fff3da", 12);
    part(brush, finger, "#fff3da", 7);
    for (const [x, y] of [
      [30, 46],
      [42, 44],
    ] as const)
      brush.line(path(`M${x} ${y}q6 8 3 18`), "#c9a98a", 3);
  },
);

const ring = sprite(
  { width: 90 * UNIT, height: 90 * UNIT, unit: UNIT, density: 1 / UNIT, finish: null },
  (brush) => {
    brush.line(oval(0, 0, 34), "#ffe14d", 9, 0.9);
    brush.line(oval(0, 0, 34), "#ffffff", 4);
  },
);

/** Points at what a tutorial speaks of, and presses it. */
export const tutorialFinger = skeleton("Images/GUI/tutorialFinger", {
  bones: { ring: {}, glove: {} },
  slots: [
    { name: "ring", picture: ring, hidden: true },
    { name: "glove", picture: glove },
  ],
  animations: {
    click: {
      length: 0.9,
      bones: {
        glove: {
          move: [
            [0, 40, 50],
            [0.35, 0, 0, "out"],
            [0.5, 0, 0],
            [0.9, 40, 50, "inOut"],
          ],
        },
        ring: {
          scale: [
            [0.35, 0.3, 0.3],
            [0.75, 1.2, 1.2, "out"],
          ],
        },
      },
      slots: {
        ring: {
          show: [
            [0, null],
            [0.35, "ring"],
            [0.8, null],
          ],
          alpha: [
            [0.35, 1],
            [0.75, 0, "in"],
          ],
        },
      },
    },
  },
  needs: { animations: ["click"] },
});

/** What it says; the tail shows to the left, and the game mirrors it. */
export const textBase = fineImage(
  "Images/GUI/tutorialFinger/textBase.png",
  sprite({ width: 440, height: 170, finish: null }, (brush) => {
    const shape = path(
      "M-170 -68H190Q206 -68 206 -52V52Q206 68 190 68H-170Q-186 68 -186 52V18L-212 0L-186 -18V-52Q-186 -68 -170 -68Z",
    );
    brush.at(0, 8, 0, 1, () => brush.soft(shape, INK, 0.4, 6));
    rimmed(brush, shape, 5, UI.cream);
    brush.soft(shape, downwards(shape, "#6a54c8", "#37268a"));
  }),
);
