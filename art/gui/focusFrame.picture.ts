import { INK } from "../paint/colour.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { plaque } from "../paint/shapes.ts";
import { fineImage } from "./fineImage.ts";

/** The golden frame around the button that has the focus. The game stretches it between cuts 36 from each side. */
export const focusFrame = fineImage(
  "Images/GUI/focusFrame.png",
  sprite({ width: 96, height: 96, finish: null, untrimmed: true }, (brush) => {
    const frame = plaque(0, 0, 68, 68, 20);
    brush.line(frame, "#fff3a0", 18, 0.75, 4);
    brush.line(frame, INK, 13);
    brush.line(frame, UI.gold, 9.5);
    // The white core sets the frame apart from the golden rim of a card.
    brush.line(frame, UI.white, 5);
  }),
);
