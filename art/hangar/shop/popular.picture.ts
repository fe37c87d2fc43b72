/*
 * Paints a slightly turned red tag with a white rim and gold lettering, and exports it as a
 * finished image.
 */
import { fineImage } from "../../gui/fineImage.ts";
import { text } from "../../gui/look.ts";
import { UI } from "../../paint/panels.ts";
import { sprite } from "../../paint/picture.ts";
import { plaque } from "../../paint/shapes.ts";

const TILT = -0.12;

/** The tag on the offer that most players buy. */
export const popular = fineImage(
  "Images/GUI/popular.png",
  sprite({ width: 132, height: 60, untrimmed: true, finish: null }, (brush) =>
    brush.at(0, 0, TILT, 1, () => {
      const tag = plaque(0, 0, 116, 32, 10);
      // Has to come before the form, which covers its inner part and leaves the rim.
      brush.line(tag, UI.white, 7);
      brush.form(tag, { fill: UI.red, depth: 6, line: 0 });
      text(brush, "POPULAR", 0, 1, 22, { style: "gold" });
    }),
  ),
  0.8,
);
