/*
 * Paints the signs of the three kinds of money, alone with `money` or in front of an amount with
 * `price`.
 */
import type { Brush } from "../../paint/Brush.ts";
import { coin } from "../../paint/coin.ts";
import { textWidth, type WordLook } from "../../paint/letters.ts";
import { inked } from "../../paint/parts.ts";
import { bar, GOODS } from "../goods/goods.ts";
import { text } from "./look.ts";

export type Money = "cash" | "gold" | "fuel";

export const money = (brush: Brush, kind: Money, x: number, y: number, size: number) =>
  inked(
    brush,
    x,
    y,
    size / 100,
    (own) => {
      if (kind === "cash") coin(own, 42, 0.16);
      else if (kind === "gold") bar(own, 0, 2, 1.15);
      else GOODS.refillEnergyBar.draw(own);
    },
    { look: { contour: 3.4 } },
  );

/** An amount with its coin or bar before it, as one centred line. */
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
  // An amount 60 wide at size 34 gives 60 + 38 + 7 = 105. The sign starts at the left end of that
  // width and the amount ends at the right, which leaves the 7 between them and keeps the whole
  // centred on x.
  const width = textWidth(amount, size) + icon + 7;
  money(brush, kind, x - width / 2 + icon / 2, y, icon);
  text(brush, amount, x + width / 2, y, size, { align: "right", ...look });
}
