/*
 * Makes the two pictures of the tutorial's hint: a finger skeleton built from `pointingFinger`,
 * and a bubble painted from one outline as shadow, cream rim and violet fill.
 */
import { downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { rimmed, UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { path } from "../paint/shapes.ts";
import { skeleton } from "../workshop.ts";
import { fineImage } from "./fineImage.ts";
import { pointingFinger } from "./pointingFinger.ts";

export const tutorialFinger = skeleton("Images/GUI/tutorialFinger", pointingFinger(0.3));

/** The speech bubble beside the finger. Its tail points to the left, and the game mirrors it. */
export const textBase = fineImage(
  "Images/GUI/tutorialFinger/textBase.png",
  sprite({ width: 520, height: 214, finish: null }, (brush) => {
    // The tail's tip at -250 and the right side at 246 must stay inside the picture, which reaches
    // 260 to either side.
    const shape = path(
      "M-208 -90H230Q246 -90 246 -74V74Q246 90 230 90H-208Q-224 90 -224 74V18L-250 0L-224 -18V-74Q-224 -90 -208 -90Z",
    );
    brush.moved(0, 8, () => brush.soft(shape, INK, 0.4, 6));
    rimmed(brush, shape, 5, UI.cream);
    brush.soft(shape, downwards(shape, "#6a54c8", "#37268a"));
  }),
);
