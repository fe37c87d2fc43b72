/*
 * Exports the skeleton of a pointing finger and the picture of the bubble that holds its words.
 */
import { fineImage } from "../menus/fineImage.ts";
import { downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { rimmed, UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { path } from "../paint/shapes.ts";
import { skeleton } from "../workshop.ts";
import { pointingFinger } from "./pointingFinger.ts";

export const tutorialFinger = skeleton("Images/GUI/tutorialFinger", pointingFinger(0.3));

/** What it says; the tail shows to the left, and the game mirrors it. */
export const textBase = fineImage(
  "Images/GUI/tutorialFinger/textBase.png",
  sprite({ width: 440, height: 170, finish: null }, (brush) => {
    // The outline is 418 wide and 136 high, so the 440 by 170 picture leaves a margin for the rim
    // and for the shadow, which lies 8 lower.
    const shape = path(
      "M-170 -68H190Q206 -68 206 -52V52Q206 68 190 68H-170Q-186 68 -186 52V18L-212 0L-186 -18V-52Q-186 -68 -170 -68Z",
    );
    brush.at(0, 8, 0, 1, () => brush.soft(shape, INK, 0.4, 6));
    rimmed(brush, shape, 5, UI.cream);
    brush.soft(shape, downwards(shape, "#6a54c8", "#37268a"));
  }),
);
