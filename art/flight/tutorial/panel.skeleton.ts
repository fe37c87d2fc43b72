/*
 * Describes a pop-up frame of two pictures, a board and a sign for the heading, that hang on one
 * bone, so that scaling this bone opens and closes both. Sizes given to the brush are those seen
 * in the game, while offsets of bones and slots are multiplied by `UNIT` to make up for the
 * smaller drawing.
 */
import { hangarBoard } from "../../gui/boards.ts";
import { piece } from "../../gui/piece.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { chequers } from "../../paint/panels.ts";
import { path, plaque } from "../../paint/shapes.ts";
import { playSound, skeleton } from "../../workshop.ts";

/** The game draws the panel at this part of its size. */
const DRAWN_AT = 0.81;
/**
 * For example, the heading's -271 becomes about -335 on the skeleton. The bounding box has this
 * factor worked in already: 450 and 280, half the board's size, give 555 and 345. Change them
 * together.
 */
const UNIT = 1 / DRAWN_AT;

const part = (width: number, height: number, draw: (brush: Brush) => void) =>
  piece(width, height, draw, { drawnAt: DRAWN_AT });

const sign = path(
  "M-310 -37H310Q326 -37 322 -21L312 25Q309 37 296 37H-296Q-309 37 -312 25L-322 -21Q-326 -37 -310 -37Z",
);

/**
 * Both the first pose of `start` and the last of `end`, so the panel leaves in the state from
 * which it came.
 */
const closed = { bones: { panel: { scale: 0.1 } }, slots: { board: { alpha: 0 }, sign: { alpha: 0 } } };

/** The frame around a scene of the flight. The game writes the heading. */
export const panel = skeleton("Images/GUI/Tutorial/Panel", {
  bones: { panel: {}, headingBone: { on: "panel", y: -271 * UNIT } },
  slots: [
    {
      name: "board",
      bone: "panel",
      picture: part(980, 660, (brush) => {
        hangarBoard(brush, 0, 12, 900, 560);
        brush.line(plaque(0, 18, 848, 496, 10), INK, 8);
        // The inner edge of this line is 837 by 485, which just leaves room for the scenes' window
        // of 836 by 484.
        brush.line(plaque(0, 18, 842, 490, 8), "#fff3da", 5);
      }),
    },
    {
      name: "sign",
      bone: "headingBone",
      y: 8 * UNIT,
      picture: part(700, 110, (brush) => {
        brush.moved(0, 7, () => brush.soft(sign, "#1b0b45", 0.5, 6));
        brush.line(sign, INK, 12);
        brush.line(sign, "#ffffff", 6);
        // The fill covers the inner half of both outlines. What remains is 3 units of white with 3
        // of ink around it.
        brush.soft(sign, downwards(sign, "#43c3ff", "#1f7df0", "#2a57d0"));
        brush.inside(sign, () => chequers(brush, -340, 19, 680, 20, 2));
      }),
    },
    { name: "boundingbox", bone: "root", box: [-555, -345, 555, 345] },
  ],
  animations: {
    start: {
      poses: [
        [0, closed],
        [0.3, {}, "overshoot"],
      ],
      events: [[0, playSound("audio/gui/popUp")]],
    },
    loop: { length: 1, loop: true },
    end: {
      poses: [
        [0, {}],
        [0.2, closed, "in"],
      ],
    },
  },
  needs: { animations: ["start", "loop", "end"], bones: ["headingBone"], boxes: ["boundingbox"] },
});
