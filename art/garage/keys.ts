/*
 * Paints a whole button with a picture and a word straight onto a brush, in the state given by
 * `pressed`. `pictureKey` leaves the key's body to `labelled`, whose `over` callback then adds the
 * icon and the word at the point it receives. `spanner` and `basket` are icons that fit its `icon`
 * parameter.
 */
import { labelled } from "../hangar/kit/keys.ts";
import { text } from "../hangar/kit/look.ts";
import type { Brush } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { STEEL } from "../paint/hardware.ts";
import { textWidth } from "../paint/letters.ts";
import { inked, part } from "../paint/parts.ts";
import { box, path } from "../paint/shapes.ts";

/** A spanner, the sign of all tuning. */
export const spanner = (brush: Brush) =>
  brush.at(0, 0, 0.75, 1, () => {
    const bow = path(
      "M-16 -42Q-30 -30 -20 -14L-8 -8V30Q-8 42 0 42T8 30V-8L20 -14Q30 -30 16 -42V-24L0 -18L-16 -24Z",
    );
    part(brush, bow, STEEL, 7);
  });

export const basket = (brush: Brush) => {
  // Both strokes share this path: yellow 5 wide over ink 10 wide leaves an edge of 2.5 on each
  // side.
  const handle = path("M-24 -8L-8 -36M24 -8L8 -36");
  brush.line(handle, INK, 10);
  brush.line(handle, "#ffd23f", 5);
  part(brush, path("M-40 -12H40L32 34Q0 42 -32 34Z"), "#ffb21f", 9, {
    marks: () => {
      for (const x of [-18, 0, 18]) brush.line(path(`M${x * 1.2} -20L${x} 44`), "#a85a12", 4, 0.7);
    },
  });
  // Comes last, because the rim from y -18 to -5 covers the joint between handle and basket.
  part(brush, box(-44, -18, 88, 13, 5), "#ffd23f", 4);
};

export const KEY_SIZE = { width: 188, height: 84 } as const;

/** A key with its picture and a word, round the middle. */
export function pictureKey(
  brush: Brush,
  words: string,
  icon: (brush: Brush) => void,
  kind: "choose" | "other",
  pressed: number,
): void {
  labelled(brush, "", 0, 0, KEY_SIZE.width, KEY_SIZE.height, {
    kind,
    pressed,
    over: (x, y) => {
      const width = textWidth(words, 36) + 62;
      inked(brush, x - width / 2 + 27, y - 2, 0.64, icon, { look: { contour: 3 } });
      text(brush, words, x + width / 2, y, 36, {
        align: "right",
        outline: kind === "choose" ? "#123a8c" : "#3a1a86",
      });
    },
  });
}
