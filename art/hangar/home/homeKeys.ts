import { basket } from "../../garage/keys.ts";
import type { Brush } from "../../paint/Brush.ts";
import { medal as medalOf, UI } from "../../paint/panels.ts";
import { inked, part } from "../../paint/parts.ts";
import { oval, path, plaque, star } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { GOODS } from "../goods/goods.ts";
import { guiPicture, keyPictures } from "../guiPictures.ts";
import { type KeyKind, text } from "../kit/look.ts";
import { money } from "../kit/money.ts";

const SIZE = { width: 84, height: 58 } as const;

const wheel = (brush: Brush) => {
  part(brush, oval(0, 0, 44), "#4a3a72", 14);
  part(brush, oval(0, 0, 27), "#fff3da", 8);
  part(brush, star(0, 0, 20, 9), "#f5402f", 4);
};

const medal = (brush: Brush) => {
  part(brush, path("M0 -46Q26 -34 42 -34Q46 12 0 46Q-46 12 -42 -34Q-26 -34 0 -46Z"), "#ff6a4a", 12);
  part(brush, star(0, 0, 24, 11), "#ffd23f", 6);
};

/** A thumb needs more room than the key has. */
const pictureKey = (name: string, kind: KeyKind, draw: (brush: Brush) => void, size: number) =>
  keyPictures(
    name,
    "",
    SIZE.width,
    SIZE.height,
    {
      kind,
      over: (x, y, brush) => inked(brush, x, y, size, draw, { reach: 150, look: { contour: 2.4 } }),
    },
    [96, 84],
  );

/** The ways out of the hangar that have no room for words. */
export const missionsKey = pictureKey("missions", "choose", medal, 0.52);
export const cratesKey = pictureKey("crates", "other", GOODS.commonCrate.draw, 0.56);
export const garageKey = pictureKey("garage", "pay", wheel, 0.5);
export const shopKey = pictureKey("shop", "go", basket, 0.5);

/** Hangs below such a key. */
export const keyCaption = (words: string) =>
  guiPicture(
    `caption${words}`,
    94,
    26,
    (brush) => {
      const tag = plaque(0, 0, 94, 26, 12);
      brush.line(tag, UI.cream, 4);
      brush.soft(tag, UI.deep);
      text(brush, words, 0, 0, 21);
    },
    4,
  );

/** Where nobody knows what comes. */
export const crateSign = guiPicture("crateSign", 160, 160, (brush) =>
  inked(brush, 0, 0, 1.4, GOODS.commonCrate.draw, { reach: 150 }),
);

/** How many crates wait, over the corner of their key. */
export const countMedal = guiPicture("countMedal", 34, 34, (brush) =>
  medalOf(brush, 0, 0, 16, { ring: UI.white, face: UI.red }),
);

/** Takes off, for one can of fuel. */
export const flyKey = keyPictures("fly", "", 500, 100, {
  over(x, y, brush) {
    sign(brush, "play", x - 128, y, 74, { outline: "#135a2c", ink: 20 });
    text(brush, "FLY!", x - 82, y, 74, { align: "left", outline: "#135a2c" });
    money(brush, "fuel", x + 152, y, 62);
    text(brush, "1", x + 192, y + 2, 46, { align: "left", outline: "#135a2c" });
  },
});
