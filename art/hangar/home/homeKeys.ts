import { endShadow } from "../../gui/endShadow.ts";
import { text } from "../../gui/look.ts";
import { basket } from "../../gui/marks.ts";
import { money } from "../../gui/money.ts";
import type { Brush } from "../../paint/Brush.ts";
import { medal, UI } from "../../paint/panels.ts";
import { inked, part } from "../../paint/parts.ts";
import { oval, star } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { GOODS } from "../goods/goods.ts";
import { guiPicture, keyPictures, pictureKey } from "../guiPictures.ts";

const wheel = (brush: Brush) => {
  part(brush, oval(0, 0, 44), "#4a3a72", 14);
  part(brush, oval(0, 0, 27), "#fff3da", 8);
  part(brush, star(0, 0, 20, 9), "#f5402f", 4);
};

/** Buttons that lead out of the hangar. They show pictures, because they are too small for words. */
export const cratesKey = pictureKey("crates", "other", GOODS.commonCrate.draw, 0.56);
export const garageKey = pictureKey("garage", "pay", wheel, 0.5);
export const shopKey = pictureKey("shop", "go", basket, 0.5);

/** A crate stands for a gift that isn't known yet. */
export const crateSign = guiPicture("crateSign", 160, 160, (brush) =>
  inked(brush, 0, 0, 1.4, GOODS.commonCrate.draw, { reach: 150 }),
);

/** The number of waiting crates is written on this medal, at the corner of the button for the crates. */
export const countMedal = guiPicture("countMedal", 34, 34, (brush) =>
  medal(brush, 0, 0, 16, { ring: UI.white, face: UI.red }),
);

/** The button that starts a flight, for one block of energy. */
export const flyKey = keyPictures("fly", "", 500, 100, {
  over(x, y, brush) {
    sign(brush, "play", x - 128, y, 74, { outline: "#135a2c", ink: 20 });
    text(brush, "FLY!", x - 82, y, 74, { align: "left", outline: "#135a2c" });
    money(brush, "fuel", x + 152, y, 62);
    text(brush, "1", x + 192, y + 2, 46, { align: "left", outline: "#135a2c" });
    endShadow(brush, 70, 7);
  },
});
