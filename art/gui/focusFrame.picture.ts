import { fineImage } from "../menus/fineImage.ts";
import { INK } from "../paint/colour.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { plaque } from "../paint/shapes.ts";

/** The golden frame round whatever the keys have chosen. The game stretches it between cuts 36 from each side. */
export const focusFrame = fineImage(
  "Images/GUI/focusFrame.png",
  sprite({ width: 96, height: 96, finish: null, untrimmed: true }, (brush) => {
    const frame = plaque(0, 0, 68, 68, 20);
    brush.line(frame, "#fff3a0", 16, 0.75, 5);
    brush.line(frame, INK, 9.5);
    brush.line(frame, UI.gold, 6.5);
    brush.at(0, -1, 0, 1, () => brush.line(frame, "#fff8c8", 2.4));
  }),
);
