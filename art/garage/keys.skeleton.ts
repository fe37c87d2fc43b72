/*
 * Builds one skeleton that serves as either of two buttons. `pictureKey` paints a base and a cap
 * for each, and the two slots hold these halves under the names `shop` and `tune`. An animation
 * picks the button by showing one name in both slots; the pushed ones also move bones. The cap
 * hangs on its own bone, so it can move while the base and the touch box stay on the root.
 */
import { KEYS, text } from "../gui/look.ts";
import { basket } from "../gui/marks.ts";
import { area } from "../gui/piece.ts";
import { keyHalves, pressed } from "../gui/pressable.ts";
import type { Brush } from "../paint/Brush.ts";
import { STEEL } from "../paint/hardware.ts";
import { textWidth } from "../paint/letters.ts";
import { inked, part } from "../paint/parts.ts";
import { path } from "../paint/shapes.ts";
import { type Animation, type Pose, skeleton } from "../workshop.ts";

const [WIDTH, HEIGHT] = [188, 84];

/** A spanner, the sign for upgrades. */
const spanner = (brush: Brush) =>
  brush.at(0, 0, 0.75, 1, () => {
    // The outline dips to y -18 between two prongs at -42, which makes the open jaw.
    const bow = path(
      "M-16 -42Q-30 -30 -20 -14L-8 -8V30Q-8 42 0 42T8 30V-8L20 -14Q30 -30 16 -42V-24L0 -18L-16 -24Z",
    );
    part(brush, bow, STEEL, 7);
  });

/** Paints the two halves of a button with a picture and a word. */
const pictureKey = (words: string, icon: (brush: Brush) => void, kind: "choose" | "other") =>
  keyHalves("", WIDTH, HEIGHT, {
    kind,
    over(x, y, brush) {
      // The 62 is room for the icon. If the word is 100 wide, the row is 162: the icon's middle
      // lies at x - 54, and the word runs from x - 19 to x + 81.
      const width = textWidth(words, 36) + 62;
      inked(brush, x - width / 2 + 27, y - 2, 0.64, icon, { look: { contour: 3 } });
      text(brush, words, x + width / 2, y, 36, { align: "right", outline: KEYS[kind].outline });
    },
  });
const [shop, tune] = [pictureKey("SHOP", basket, "choose"), pictureKey("TUNE", spanner, "other")];

/**
 * Sets both slots together, so that a base never appears under the other button's cap.
 */
const showing = (name: "shop" | "tune"): Pose => ({ slots: { base: { show: name }, cap: { show: name } } });
/**
 * A single pose at 0 holds the picture still while the animation loops.
 */
const resting = (name: "shop" | "tune"): Animation => ({
  length: 1,
  loop: true,
  poses: [[0, showing(name)]],
});
/** The game acts when the pressed button has come up again. */
const pushed = (name: "shop" | "tune"): Animation => ({ poses: [[0, showing(name)]], bones: pressed("key") });

/** The buttons below the panels, which lead to the shop and to the upgrades. */
export const keys = skeleton("Images/GUI/Buttons", {
  bones: { keyCap: {} },
  slots: [
    { name: "base", bone: "root", parts: { shop: { picture: shop.base }, tune: { picture: tune.base } } },
    { name: "cap", bone: "keyCap", parts: { shop: { picture: shop.cap }, tune: { picture: tune.cap } } },
    { name: "boundingbox", bone: "root", box: area(WIDTH, HEIGHT) },
  ],
  animations: {
    shop: resting("shop"),
    customize: resting("tune"),
    shopPreassed: pushed("shop"),
    customizePreassed: pushed("tune"),
  },
  needs: { animations: ["shop", "customize", "shopPreassed", "customizePreassed"] },
});
