/*
 * Paints a red warning triangle with a yellow field and an exclamation mark, layer by layer from
 * the back, around the middle of its frame.
 */
import { fineImage } from "../gui/fineImage.ts";
import { downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { sprite } from "../paint/picture.ts";
import { oval, path } from "../paint/shapes.ts";

/** Hangs over the player's head and points down at a hazard that the player's kart hides. */
export const hazardSign = fineImage(
  "Images/GUI/hud/hazardSign.png",
  sprite({ width: 84, height: 76, anchor: [42, 38], finish: null, untrimmed: true }, (brush) => {
    const board = path("M-27 -31H27Q38 -31 32.5 -21.5L5.5 26Q0 35 -5.5 26L-32.5 -21.5Q-38 -31 -27 -31Z");
    // The fill covers the inner halves of both lines, which leaves 3.5 of white and 2 of ink
    // outside. The ink reaches from y -36.5 to 36, just within the frame's 38.
    brush.line(board, INK, 11);
    brush.line(board, "#ffffff", 7);
    brush.form(board, { fill: "#f5402f", depth: 5, line: 0.8 });
    const field = path(
      "M-21 -24H21Q26 -24 23.5 -19.5L2.5 17.5Q0 21.5 -2.5 17.5L-23.5 -19.5Q-26 -24 -21 -24Z",
    );
    brush.soft(field, downwards(field, "#fff27a", "#ffc21f"));
    brush.soft(path("M-4.6 -18Q0 -22.5 4.6 -18L2.6 -3Q0 -0.5 -2.6 -3Z"), INK);
    brush.soft(oval(0, 4.6, 3.7), INK);
  }),
);
