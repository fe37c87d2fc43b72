/*
 * Paints three kinds of money and sets an amount beside one of them. `price` measures the text,
 * adds room for the icon and calls `money`, which picks the painter and hands it to `inked` with
 * the scale. The painters work around (0, 0) in fixed units, so a change to their proportions also
 * shifts the balance of each price line.
 */
import type { Brush } from "../paint/Brush.ts";
import { coin } from "../paint/coin.ts";
import { STEEL } from "../paint/hardware.ts";
import { textWidth, type WordLook } from "../paint/letters.ts";
import { inked, part } from "../paint/parts.ts";
import { box, limb, path, star } from "../paint/shapes.ts";
import { glint } from "../paint/trimmings.ts";
import { text } from "./look.ts";

/** Paints a gold bar, the more valuable money. Cash is a coin. */
export function goldBar(brush: Brush, x = 0, y = 0, size = 1): void {
  brush.at(x, y, 0, size, () => {
    // Front, top and right side meet at (15, -7). Move that corner in one path and the other two
    // must follow, or a gap opens.
    part(brush, path("M-36 18L-27 -7H15L36 18Q37 23 32 23H-32Q-37 23 -36 18Z"), "#ffb21f", 8);
    part(brush, path("M-27 -7L-13 -20H27L15 -7Z"), "#ffe98a", 4);
    part(brush, path("M15 -7L27 -20L41 8Q42 12 36 18Z"), "#f08a1c", 4);
    brush.soft(star(-6, 9, 9, 4.5), "#fff6c4", 0.95);
    glint(brush, -24, 2, 6, -1.1);
  });
}

export function fuelCan(brush: Brush): void {
  part(brush, path("M-20 -34Q-20 -46 -8 -46H14Q22 -46 22 -34"), "#a81c3c", 4, {
    fill: "rgba(0,0,0,0)",
    line: 0,
    shade: 0,
  });
  brush.line(path("M-16 -28V-36Q-16 -42 -8 -42H10Q18 -42 18 -34V-28"), "#8a1a34", 11);
  // The same path again, but narrower, which leaves a dark rim of (11 - 6.4) / 2 = 2.3 units on
  // each side.
  brush.line(path("M-16 -28V-36Q-16 -42 -8 -42H10Q18 -42 18 -34V-28"), "#ff6a4a", 6.4);
  part(
    brush,
    limb([
      [28, -24, 5],
      [40, -38, 4.4],
    ]),
    STEEL,
    4,
  );
  part(brush, box(-35, -28, 70, 70, 11), "#f5402f", 12);
  part(brush, path("M5 -17L-16 11H-4L-10 33L16 1H3Z"), "#ffe45a", 4, { line: 2.8, lineColour: "#8a1a34" });
}

export type Money = "cash" | "gold" | "fuel";

export const money = (brush: Brush, kind: Money, x: number, y: number, size: number) =>
  inked(
    brush,
    x,
    y,
    size / 100,
    (own) => {
      if (kind === "cash") coin(own, 42, 0.16);
      else if (kind === "gold") goldBar(own, 0, 2, 1.15);
      else fuelCan(own);
    },
    { look: { contour: 3.4 } },
  );

/** Paints an amount, with its coin or bar before it, as one centred line. */
export function price(
  brush: Brush,
  kind: Money,
  amount: string,
  x: number,
  y: number,
  size = 34,
  look: WordLook = {},
): void {
  const icon = size * 1.12;
  // The 7 is the gap between icon and text. At size 34 an amount 100 wide gives 38.08 + 100 + 7 =
  // 145.08, so the icon's middle lies at x - 53.5 and the text starts at x - 27.46.
  const width = textWidth(amount, size) + icon + 7;
  money(brush, kind, x - width / 2 + icon / 2, y, icon);
  text(brush, amount, x + width / 2, y, size, { align: "right", ...look });
}
